namespace Korvane.LocalWorld.Traffic;

public sealed record TrafficConfig
{
    /// <summary>Cars around a player for each person that district and hour put on 100 × 100 m.</summary>
    public float CarsPerDensity { get; init; } = 1.6f;

    /// <summary>So many more beside a road with four or six lanes.</summary>
    public int CarsOfWideRoad { get; init; } = 7;

    /// <summary>How likely a car turns up in a side street while a player is on a main road, compared to that.</summary>
    public float ShareOfSideStreets { get; init; } = 0.1f;

    /// <summary>More drivers than that move in turns, each a longer step.</summary>
    public int DriversInTurns { get; init; } = 80;

    public int FewestCars { get; init; } = 3;
    public int MostCars { get; init; } = 16;

    /// <summary>Between the houses of narrow lanes, where cars hardly get past each other.</summary>
    public int MostAmongLanes { get; init; } = 9;

    /// <summary>Metres from the player at which a car may turn up, and beyond which it is needed elsewhere.</summary>
    public float AppearsFrom { get; init; } = 60;

    public float AppearsTo { get; init; } = 160;
    public float ForgottenBeyond { get; init; } = 185;

    /// <summary>The same behind a player who drives fast.</summary>
    public float LeftBehindBeyond { get; init; } = 70;

    /// <summary>From this far on a car turns up or leaves even where a player looks.</summary>
    public float UnnoticedBeyond { get; init; } = 125;

    /// <summary>Who is farther from the nearest player finds a reason to go that way.</summary>
    public float TurnsBackBeyond { get; init; } = 70;

    /// <summary>Who has stood for so long is needed elsewhere as soon as nobody looks.</summary>
    public float HopelessSeconds { get; init; } = 40;

    /// <summary>The same for a car that a player has knocked out of its way.</summary>
    public float StruckSeconds { get; init; } = 10;

    /// <summary>Metres a second, where the limit allows more, and between the houses of narrow lanes.</summary>
    public float Cruise { get; init; } = 15;

    public float NarrowCruise { get; init; } = 8.5f;

    /// <summary>How many of the free bays on their way people stop in, and for how many seconds.</summary>
    public float ShareOfBays { get; init; } = 0.3f;

    public (float Least, float Most) ParkingSeconds { get; init; } = (8, 25);

    /// <summary>What they get out for.</summary>
    public IReadOnlyList<string> Stopovers { get; init; } = ["phone_call", "phone_call", "phone", "stretch", "pockets", "photo", "watch"];

    /// <summary>What people drive to work, by number of the model.</summary>
    public IReadOnlyList<uint> Models { get; init; } = [1, 1, 2, 2, 2, 3, 3, 4, 4, 5, 5, 6, 7, 8, 9, 11, 12, 103, 103, 203, 306];
}
