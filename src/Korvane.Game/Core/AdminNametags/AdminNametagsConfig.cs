namespace Korvane.Game.Core.AdminNametags;

public sealed record AdminNametagsConfig
{
    /// <summary>Metres.</summary>
    public float MaxDistance { get; init; } = 150;

    public float FontSize { get; init; } = 12;

    /// <summary>Name, number, health, armour in percent, faction and rank.</summary>
    public string PlayerFormat { get; init; } = "{0} ({1})\nHP: {2} | {3}%\n{4}";

    /// <summary>Number, km/h, fuel.</summary>
    public string VehicleFormat { get; init; } = "ID {0}\n{1} | {2}";
}
