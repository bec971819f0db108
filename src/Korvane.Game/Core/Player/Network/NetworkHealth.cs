/*
 * Shares health and satiety through synchronized values and turns their changes into events.
 * Changes go through the server-only methods; the public methods for checks and cheats just send
 * commands. Hits and armour come back as remote calls that raise HitReceived and
 * ArmorPercentChanged.
 */
using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <inheritdoc cref="INetworkHealth"/>
public sealed partial class NetworkHealth : NetworkComponent, INetworkHealth
{
    [SyncVar(nameof(OnHealthChanged))] public partial int CurrentHealth { get; private set; }
    [SyncVar(nameof(OnSatietyChanged))] public partial int CurrentSatiety { get; private set; }

    /// <summary>
    /// Not synchronized, like MaxSatiety: each machine divides by its own value, so both sides must
    /// be set up alike for the shares to agree.
    /// </summary>
    public int MaxHealth { get; init; } = 100;
    public int MaxSatiety { get; init; } = 100;
    public NetworkObject NetIdentity => NetworkObject;

    public event Action<NetworkHitData>? HitReceived;
    public event Action<float>? HealthPercentChanged;
    public event Action<float>? SatietyPercentChanged;
    public event Action<float>? ArmorPercentChanged;

    public void CheckArmor() => CmdCheckArmor();
    public void SelfHit(int amount, EHitType hitType) => CmdSelfHit(amount, hitType);
    public void CheatRevive() => CmdRevive();
    public void HealMaxAmount() => CmdHealMaxAmount();

    [ServerOnly] public partial void Hit(NetworkHitData hitData);
    [ServerOnly] public partial void SetHealth(int health);
    [ServerOnly] public partial void Heal(int amount);
    [ServerOnly] public partial void SetSatiety(int satiety);
    [ServerOnly] public partial void AddSatiety(int satiety);
    [ServerOnly] public partial void Revive(int health, bool isInstant);

    [Command] private partial void CmdCheckArmor();
    [Command] private partial void CmdHealMaxAmount();
    [Command] private partial void CmdSelfHit(int amount, EHitType hitType);
    [Command] private partial void CmdRevive();

    /// <summary>
    /// Raised for other players' bodies too, unlike the health and satiety events, which check for
    /// the local player.
    /// </summary>
    [ClientRpc] private void RpcHit(NetworkHitData hitData) => HitReceived?.Invoke(hitData);
    /// <summary>
    /// Passed on as it arrives, with no division by a maximum here.
    /// </summary>
    [TargetRpc] private void TargetChangeArmor(float armor) => ArmorPercentChanged?.Invoke(armor);

    private void OnHealthChanged(int old, int health)
    {
        // The cast keeps the fraction: 45 of 100 gives 0.45, where whole numbers would give 0.
        if (IsLocalPlayer)
            HealthPercentChanged?.Invoke((float)health / MaxHealth);
    }

    private void OnSatietyChanged(int old, int satiety)
    {
        if (IsLocalPlayer)
            SatietyPercentChanged?.Invoke((float)satiety / MaxSatiety);
    }
}
