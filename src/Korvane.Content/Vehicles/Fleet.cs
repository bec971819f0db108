using Quillon;

namespace Korvane.Content.Vehicles;

/// <summary>What drives in the city: each model as it is sold, and the liveries of those who work.</summary>
/// <param name="Id">The model's own id, or a hundred more for each livery.</param>
public sealed record FleetCar(uint Id, VehicleModel Model, Livery? Livery = null)
{
    /// <summary>A sound event; empty without a siren.</summary>
    public string Siren { get; init; } = "";

    /// <summary>As it leaves the works.</summary>
    public Color Paint => Color.FromHex(Livery?.Paint ?? Model.Car?.Paint ?? Model.Bike!.Paint);

    /// <summary>A motorcycle whose wheels are bodies of their own.</summary>
    public bool IsOnJoints { get; init; }
}

public static class Fleet
{
    public static FleetCar Taxi { get; } = Working(103, "Walnut", Liveries.Taxi);
    public static FleetCar Police { get; } = Working(203, "Walnut", Liveries.Police, "Police");
    public static FleetCar PoliceOffRoad { get; } = Working(109, "Chestnut", Liveries.PoliceOffRoad, "Police");
    public static FleetCar Ambulance { get; } = Working(106, "Dumpling", Liveries.Ambulance, "Ambulance");
    public static FleetCar Television { get; } = Working(206, "Dumpling", Liveries.Television);
    public static FleetCar Bus { get; } = Working(306, "Dumpling", Liveries.Bus);
    public static FleetCar Garrison { get; } = Working(209, "Chestnut", Liveries.Garrison);
    public static FleetCar Lorry { get; } = Working(114, "Cauldron", Liveries.Lorry);
    public static FleetCar GarrisonLorry { get; } = Working(214, "Cauldron", Liveries.GarrisonLorry);

    /// <summary>The works' test rig. It isn't sold, and stands nowhere.</summary>
    public static FleetCar Prototype { get; } = new(116, VehicleModels.Get("Grater")) { IsOnJoints = true };

    public static IReadOnlyList<FleetCar> All { get; } =
    [
        .. VehicleModels.All.Select(model => new FleetCar((uint)model.Id, model)),
        Taxi, Police, PoliceOffRoad, Ambulance, Television, Bus, Garrison, Lorry, GarrisonLorry, Prototype,
    ];

    private static FleetCar Working(uint id, string model, Livery livery, string? siren = null) =>
        new(id, VehicleModels.Get(model), livery) { Siren = siren is null ? "" : $"event:/Signal/{siren}" };
}
