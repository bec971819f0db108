namespace Korvane.LocalWorld.Storage;

public enum HolderKind { City, Account, Character, Vehicle, House, Business, Faction }

/// <summary>Whoever or whatever can own, contain and be remembered, whether it is in the city at the moment or not.</summary>
public readonly record struct Holder(HolderKind Kind, uint Id = 0)
{
    /// <summary>Where money and things come from and go to when nobody else has them.</summary>
    public static readonly Holder City = default;

    public static Holder Character(uint id) => new(HolderKind.Character, id);

    internal static Holder Parse(string text) => text.Split(' ') is [var kind, var id] ? new(Enum.Parse<HolderKind>(kind), uint.Parse(id)) : City;

    public override string ToString() => $"{Kind} {Id}";
}
