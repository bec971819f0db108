using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>Whether a hand, a paper or a bullet gets from one person to another: in the same room, and with no house between them.</summary>
public sealed class Contact(CitySurvey city)
{
    private const float Eyes = 1.5f, Chest = 1; // metres above the feet

    /// <summary>Null when it does.</summary>
    public Refusal? Check(Person who, Person whom, float metres) =>
        who.CheckReach(whom, metres) ?? (IsFree(who, whom.Position + Vector3.UnitY * Chest) ? null : new("_tooFarAway"));

    /// <summary>Rooms have no plan; what their walls let through, the client knows.</summary>
    public bool IsFree(Person who, Vector3 to) => InteriorService.IsIndoors(who.Position) || city.Streets?.Plan is not { } plan
        || SightLine.IsFree(plan, who.Position + Vector3.UnitY * Eyes, to);
}
