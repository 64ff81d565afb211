/** The entries of the home menu. */
export const MenuAct = {
  browser: 10001,
  webPage: 10002,
  competitions: 10003,
  courts: 10004,
  associations: 10005,
  agencies: 10006,
  pointsShop: 10007,
  knowledge: 10008,
  taskCenter: 10009,
  insurance: 10012,
  referees: 10015,
  coaches: 10016,
  campusClubs: 10017,
  collegeAssociations: 10018,
  youthClubs: 10019,
} as const
