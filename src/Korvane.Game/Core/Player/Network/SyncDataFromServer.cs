using Korvane.Game.Core.Player.Props;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>What only the server decides about a player. The order of the variables is protocol.</summary>
public sealed partial class SyncDataFromServer : NetworkComponent
{
    public event Action<uint>? OrderedPlayerIdChanged;
    public event Action<ConvoyData>? ConvoyStateChanged;
    public event Action<bool>? MovementChanged;
    public event Action<bool>? PlayerKnocked;
    public event Action<bool>? CarMegaphoneStateChanged;
    public event Action<EPlayerProp>? HandItemChanged;
    public event Action<string>? VoiceDimensionChanged;

    [SyncVar(nameof(OnOrderedPlayerId))] public partial uint OrderedPlayerId { get; private set; }
    [SyncVar] public partial CustomizationBehaviour.EGender Gender { get; private set; }
    [SyncVar] public partial bool IsHandcuffed { get; private set; }
    [SyncVar(nameof(OnConvoyData))] public partial ConvoyData ConvoyData { get; private set; }

    /// <summary>Whether the player may walk at all.</summary>
    [SyncVar(nameof(OnHasMovement))] public partial bool HasMovement { get; private set; }

    [SyncVar(nameof(OnIsKnocked))] public partial bool IsKnocked { get; private set; }
    [SyncVar(nameof(OnCarMegaphone))] public partial bool IsCarMegaphoneEnabled { get; private set; }
    [SyncVar(nameof(OnHandItem))] public partial EPlayerProp HandItem { get; private set; }

    /// <summary>Only people of the same dimension hear each other.</summary>
    [SyncVar(nameof(OnVoiceDimension))] public partial string? VoiceDimension { get; private set; }

    /// <summary>The vehicle that the player sits in, 0 for none.</summary>
    [SyncVar(nameof(OnVehicleNetId))] public partial uint VehicleNetId { get; private set; }

    public bool IsConvoyer => ConvoyData.State == EConvoyState.Convoyer;
    public bool IsConvoyed => ConvoyData.State == EConvoyState.Convoyed;
    public bool IsArrested => ConvoyData.State == EConvoyState.Arrested;

    /// <summary>Who sits when they come into sight is put into the seat at once, if the vehicle is here already.</summary>
    protected override void OnStartClient()
    {
        OnVehicleNetId(0, VehicleNetId);
        FindVehicle()?.NetworkSeats.ApplyPlayer(NetworkObject.NetId);
    }

    private IVehicle? FindVehicle() => NetworkObject.Client?.Objects.GetValueOrDefault(VehicleNetId)?.Object.Find<IVehicle>();

    /// <summary>Nobody is seen sitting in the air: who came before the vehicle is shown by its seat.</summary>
    private void OnVehicleNetId(uint old, uint vehicle)
    {
        if (!NetworkObject.IsLocalPlayer)
            Object.Find<CustomizationBehaviour>()?.SetLocalModelHidden(vehicle != 0 && FindVehicle() is not { IsInitialized: true });
    }

    private void OnOrderedPlayerId(uint old, uint id) => OrderedPlayerIdChanged?.Invoke(id);
    private void OnConvoyData(ConvoyData old, ConvoyData data) => ConvoyStateChanged?.Invoke(data);
    private void OnHasMovement(bool old, bool hasMovement) => MovementChanged?.Invoke(hasMovement);
    private void OnIsKnocked(bool old, bool isKnocked) => PlayerKnocked?.Invoke(isKnocked);
    private void OnCarMegaphone(bool old, bool isEnabled) => CarMegaphoneStateChanged?.Invoke(isEnabled);
    private void OnHandItem(EPlayerProp old, EPlayerProp item) => HandItemChanged?.Invoke(item);
    private void OnVoiceDimension(string? old, string? dimension) => VoiceDimensionChanged?.Invoke(dimension ?? "");
}
