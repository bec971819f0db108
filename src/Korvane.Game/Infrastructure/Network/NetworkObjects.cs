using Korvane.Game.Core.Player;
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.ExitMarker;
using Korvane.Game.Meta.TimeSynchronization;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network;

/// <summary>
/// Builds every kind of networked object with its networked parts only, the same on both sides: their order is the
/// protocol. A client then dresses the object with what can be seen and heard.
/// </summary>
public static class NetworkObjects
{
    private static readonly Lazy<string> SharedStamp = new(static () => WireStamp.Of(CreateTemplates(), typeof(NetworkObjects).Assembly));

    /// <summary>The same in all builds that understand each other.</summary>
    public static string Stamp => SharedStamp.Value;

    /// <param name="dress">Adds the visible rest; a server needs none.</param>
    public static NetworkTemplates CreateTemplates(Action<ENetworkObject, GameObject>? dress = null)
    {
        var templates = new NetworkTemplates();

        void Add(ENetworkObject kind, Func<GameObject> build) => templates.Add((uint)kind, () =>
        {
            var built = build();
            dress?.Invoke(kind, built);
            return built;
        });

        Add(ENetworkObject.Player, PlayerObject.Build);
        Add(ENetworkObject.PlayerWoman, PlayerObject.Build);
        Add(ENetworkObject.NetworkTime, () => With<NetworkTime>("Time"));
        Add(ENetworkObject.ExitMarker, () => With<NetworkExitMarker>("Exit marker"));
        Add(ENetworkObject.Sky, () => With<SkySystem>("Sky"));
        Add(ENetworkObject.TriggerPoint, TriggerPointObject.Build);
        Add(ENetworkObject.InteractionTriggerPoint, TriggerPointObject.Build);
        Add(ENetworkObject.Car, VehicleObject.BuildCar);
        Add(ENetworkObject.PartialCar, VehicleObject.BuildPartialCar);
        Add(ENetworkObject.Motorcycle, VehicleObject.BuildMotorcycle);
        Add(ENetworkObject.JointMotorcycle, VehicleObject.BuildJointMotorcycle);
        foreach (var own in Features.All.SelectMany(static feature => feature.Objects))
            Add(own.Kind, own.Build);
        return templates;
    }

    private static GameObject With<T>(string name) where T : NetworkComponent, new()
    {
        var built = new GameObject(name);
        built.Add<NetworkObject>();
        built.Add<T>();
        return built;
    }
}
