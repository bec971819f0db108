using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>What tells the places of one kind from others. Where it says nothing, a place looks like an office between two planters.</summary>
internal sealed record PlaceLook
{
    /// <summary>What is seen through the glass of its door, see <see cref="Trades"/>.</summary>
    public string Trade { get; init; } = "office";

    /// <summary>Changes the look that houses of its district have.</summary>
    public Func<BuildingLook, Place, District, BuildingLook>? Dress { get; init; }

    /// <summary>Draws what stands around its door, from where the sketch begins. The number is the width of the house. Null for nothing.</summary>
    public Action<Sketch, Place, float>? Front { get; init; } = PlaceFronts.Planters;

    /// <summary>Wheels come and go, and nothing may stand about.</summary>
    public bool IsYard { get; init; }

    public bool HasCashMachine { get; init; }

    /// <summary>Rows of bays to both sides of its forecourt.</summary>
    public bool HasCarParks { get; init; }

    /// <summary>Real vehicles stand in its bays, so that the scenery leaves them free.</summary>
    public bool HasOwnFleet { get; init; }
}
