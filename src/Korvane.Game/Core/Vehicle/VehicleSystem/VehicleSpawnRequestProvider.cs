using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Enums;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Vehicles and licences for developers. The server decides who may have them.</summary>
public sealed partial class VehicleSpawnRequestProvider : NetworkComponent
{
    private const float Ahead = 6; // metres

    private IVehicleConfigService? _configService; // null on a server

    public uint ModelIdToSpawn { get; set; } = 1;

    public void Construct(IVehicleConfigService configService) => _configService = configService;

    /// <summary>The model is put together from parts.</summary>
    public bool IsPartial(uint modelId) =>
        ClientActive() && _configService?.TryGetModelConfig(modelId, out var config) == true && config.ModelConfig is PartialModelConfig;

    /// <param name="fractionId">0 for a vehicle of the player's own.</param>
    public OwnerData GetOwnerData(uint fractionId) => fractionId == 0
        ? OwnerData.CreatePrivateData(Object.Get<IPlayer>().CharacterId)
        : OwnerData.CreateFractionData(fractionId, 0);

    public PointData GetPointData() => new(Transform.Position + Transform.Forward * Ahead, Transform.Rotation);

    [Command] public partial void CmdAddLicense(ELicense license);
    [Command] public partial void CmdRemoveLicense(ELicense license);
    [Command] public partial void CmdRequestSpawn(uint modelId, bool isPartial, uint fractionId);
    [Command] public partial void CmdRequestDespawn();
    [Command] public partial void CmdChangeColor(uint carNetId, Color color);
}
