using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.Fraction.Army;

/// <summary>The crates that can be opened stand beside the heaps of the others.</summary>
public static class CampCrates
{
    private const float BesideHeap = 2.1f; // metres

    /// <summary>Null for an id that no crate has.</summary>
    public static Vector3? Find(CityPlan plan, string? id)
    {
        foreach (var (point, foot, facing) in CampPoints.Find(plan, "steal"))
        {
            if (point.Id == id)
                return foot + new Vector3(facing.X, 0, facing.Y) * BesideHeap;
        }

        return null;
    }
}
