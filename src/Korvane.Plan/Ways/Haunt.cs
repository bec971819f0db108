using System.Numerics;

namespace Korvane.Plan;

public enum HauntKind : byte
{
    Bench,

    /// <summary>At a table.</summary>
    Chair,

    /// <summary>Room to stand with others and talk.</summary>
    Circle,

    /// <summary>In front of something that is worth a look.</summary>
    View,

    /// <summary>Where a tram used to stop.</summary>
    Wait,

    Customer,
    Seller,

    /// <summary>On guard before a box, day and night.</summary>
    Sentry,

    /// <summary>Where somebody dances for coins.</summary>
    Stage,
    Audience,
}

/// <summary>A place where one person can stay for a while.</summary>
public sealed class Haunt(HauntKind kind, Vector2 place, Vector2 facing)
{
    public HauntKind Kind => kind;
    public Vector2 Place { get; } = place;
    public Vector2 Facing => facing;

    /// <summary>It is somebody's work to be there; nobody else comes by to stay.</summary>
    public bool IsPost => kind is HauntKind.Seller or HauntKind.Sentry;

    public bool IsSeat => kind is HauntKind.Bench or HauntKind.Chair;

    /// <summary>Where people stand before they sit down or squeeze in.</summary>
    public Vector2 Before { get; init; } = place;

    /// <summary>Where those go first who come from behind.</summary>
    public Vector2? Around { get; init; }

    /// <summary>All whose visitors have to do with each other, this one among them.</summary>
    public Haunt[] Group
    {
        get => field ??= [this];
        internal set;
    }
}
