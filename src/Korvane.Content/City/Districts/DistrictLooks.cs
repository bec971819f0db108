/*
 * Ties each district of the plan to the look that dresses its houses and streets. The table is
 * filled once, when this type is first used, and callers reach it by writing `district.Look`.
 */
using Korvane.Plan;

namespace Korvane.Content.City;

internal static class DistrictLooks
{
    private static readonly Dictionary<District, DistrictLook> All = new()
    {
        [Districts.OldQuay] = new OldQuay(),
        [Districts.Saltgate] = new Saltgate(),
        [Districts.Patchwork] = new Patchwork(),
        [Districts.SaltPans] = new SaltPans(),
        [Districts.Strand] = new Strand(),
        [Districts.OrchardRow] = new OrchardRow(),
        [Districts.LindenBank] = new LindenBank(),
        [Districts.Exchange] = new Exchange(),
        [Districts.Assembly] = new Assembly(),
        [Districts.Lyceum] = new Lyceum(),
        [Districts.Eastgate] = new Eastgate(),
        [Districts.Brickworks] = new Brickworks(),
        [Districts.Port] = new Port(),
        [Districts.GannetCamp] = new GannetCamp(),
        [Districts.KestrelField] = new KestrelField(),
        [Districts.WindmillFields] = new WindmillFields(),
        [Districts.HeronLake] = new HeronLake(),
        [Districts.PineHeights] = new PineHeights(),
    };

    extension(District district)
    {
        // Throws KeyNotFoundException for a district that has no line in the table, so a new one
        // in Districts needs its look added here too.
        public DistrictLook Look => All[district];
    }
}
