using System.Numerics;

namespace Korvane.Plan;

/// <summary>A road over water; where it bends there, one stretch of it, from which the next goes on.</summary>
public sealed class Bridge
{
    /// <summary>Above the road.</summary>
    internal const float PavementHeight = 0.16f;

    private const float BelowQuay = 2.5f; // metres

    private static readonly (string Point, string Name)[] Known = [("r1", "Anchor Bridge"), ("r2", "Twelve Arches"), ("r3", "Pencil Bridge"), ("r4", "Weir Bridge")];

    private float? _slantFrom, _slantTo; // metres along for each one to the left, where another stretch goes on

    internal Bridge(Vector2 from, Vector2 to, Street street)
    {
        (From, To, Street, Length) = (from, to, street, Vector2.Distance(from, to));
        Along = (to - from) / Length;
        Name = NameAt((from + to) / 2);
    }

    public string Name { get; }
    public Vector2 From { get; }
    public Vector2 To { get; }
    public Vector2 Along { get; }
    public float Length { get; }
    public Street Street { get; }

    /// <summary>To the outside of the parapet.</summary>
    public float HalfWidth => Name == "The Mole" ? 12 : HalfWidthOf(Street);

    /// <summary>Metres at each end without pavement and parapet, where the street along the bank goes by.</summary>
    internal float Mouth => Name == "The Mole" ? 0 : 7;

    /// <summary>The share of its length at which its pavements begin. The mole reaches a little below the quay, whose edge runs askew.</summary>
    internal float PavedFrom => Name == "The Mole" && _slantFrom is null ? -BelowQuay / Length : Mouth / Length;

    internal float PavedTo => 1 - Mouth / Length;

    /// <summary>From the road to the underside. The mole stands on the bottom of the sea.</summary>
    internal float Thickness => Name == "The Mole" ? 8 : 1.3f;

    /// <summary>Stretches from one lantern to the next, which stand on either side in turn.</summary>
    internal int Bays => Math.Max((int)(Length / 15), 1);

    internal static float HalfWidthOf(Street street) => street.HalfWidth + 3;

    internal static string NameAt(Vector2 place) =>
        Known.FirstOrDefault(known => Vector2.Distance(SurveyPoints.Outline(known.Point)[0], place) < 90).Name ?? "The Mole";

    public Vector2 At(float share) => From + Along * (Length * share);

    /// <param name="aside">Metres to the left. In a bend both stretches end in the same line.</param>
    public Vector2 Beside(float share, float aside)
    {
        const float Bend = 15; // metres, beyond which nothing lies askew
        var slant = (_slantFrom ?? 0) * Math.Max(1 - share * Length / Bend, 0) + (_slantTo ?? 0) * Math.Max(1 - (1 - share) * Length / Bend, 0);
        return At(share) + (Polygon.LeftOf(Along) + Along * slant) * aside;
    }

    /// <summary>The share at which a parapet begins: that of the mole on the quay, or one could squeeze past the quay's railing into the sea.</summary>
    internal float WalledFrom(float aside)
    {
        const float Step = 0.1f; // metres
        var share = Mouth / Length;
        while (share > PavedFrom && Waters.DistanceToSea(Beside(share, aside)) < 0)
            share -= Step / Length;
        return share;
    }

    internal void Join(Bridge other)
    {
        _slantFrom ??= SlantTo(From, other);
        _slantTo ??= SlantTo(To, other);
    }

    internal float MiddleOf(int bay) => (Mouth + (bay + 0.5f) * (Length - 2 * Mouth) / Bays) / Length;

    /// <summary>On which steps lead down into the water, opposite a lantern: -1 on the left, 1 on the right. Other bridges have banks nearby.</summary>
    internal int SideOfSteps(int bay) => Name != "The Mole" ? 0 : (bay % 8) switch { 4 => -1, 5 => 1, _ => 0 };

    /// <summary>Height of the road. It begins level with the street and rises a little towards the middle.</summary>
    public float DeckAt(float share, Terrain terrain)
    {
        var (from, to) = (terrain.LandAt(From), terrain.LandAt(To));
        if (Name == "The Mole")
            (from, to) = (Math.Max(from, 2.6f), _slantTo is null ? 3.4f : Math.Max(to, 2.6f));
        var toEnd = Math.Min(_slantFrom is null ? share : 1, _slantTo is null ? 1 - share : 1) * Length;
        var lift = Math.Min(toEnd / 4, 1) * 0.2f + 0.02f;
        var arch = Name == "The Mole" ? 0 : 4 * share * (1 - share) * 1.6f;
        return float.Lerp(from, to, share) + lift + arch;
    }

    private float? SlantTo(Vector2 end, Bridge other)
    {
        if (other == this || (other.From != end && other.To != end))
            return null;

        var goesOn = (other.From == end) == (To == end); // or they lead towards each other
        var across = Polygon.LeftOf(Along + (goesOn ? other.Along : -other.Along));
        return Vector2.Dot(across, Along) / Vector2.Dot(across, Polygon.LeftOf(Along));
    }
}
