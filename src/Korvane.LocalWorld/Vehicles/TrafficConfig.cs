namespace Korvane.LocalWorld.Vehicles;

public sealed record TrafficConfig
{
    /// <summary>Cars that drive around each player.</summary>
    public int CarsNearPlayer { get; init; } = 10;

    /// <summary>Metres from the player at which a car may turn up, and beyond which it is needed elsewhere.</summary>
    public float AppearsFrom { get; init; } = 110;

    public float AppearsTo { get; init; } = 185;
    public float ForgottenBeyond { get; init; } = 210;

    /// <summary>Seconds that somebody waits behind an obstacle before squeezing past.</summary>
    public float Patience { get; init; } = 8;

    /// <summary>What people drive to work, by number of the model.</summary>
    public IReadOnlyList<uint> Models { get; init; } = [1, 1, 2, 2, 3, 3, 4, 5, 6, 7, 8, 9, 103];
}
