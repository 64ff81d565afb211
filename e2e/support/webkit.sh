#!/bin/sh
# A driver for WebKitGTK, on a screen as large as a phone's. It prints its port, and all of it ends with this
# script's input: also when the tests are interrupted or killed.
HOME=$(mktemp -d) && export HOME
mkdir -p "$HOME/.config/gtk-3.0"
printf '[Settings]\ngtk-enable-animations=0\n' >"$HOME/.config/gtk-3.0/settings.ini"
export DBUS_SESSION_BUS_ADDRESS=disabled: LIBGL_ALWAYS_SOFTWARE=1
# Without a graphics card, layers of their own cost a third more processor time.
export WEBKIT_DISABLE_COMPOSITING_MODE=1

Xvfb -displayfd 1 -screen 0 375x812x24 -nolisten tcp | {
  read -r display
  port=$((4900 + display))
  echo "$port"
  DISPLAY=:$display exec WebKitWebDriver --port="$port" >&2
} &

cat >/dev/null
rm -rf "$HOME"
kill 0
