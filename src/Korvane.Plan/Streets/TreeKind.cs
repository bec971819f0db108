/*
 * Lists the trees a Road can have, Plane unless it names another.
 */
namespace Korvane.Plan;

public enum TreeKind : byte { None, Plane, Lime, Cypress, Palm }
