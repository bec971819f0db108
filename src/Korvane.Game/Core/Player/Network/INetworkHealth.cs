namespace Korvane.Game.Core.Player.Network;

/// <summary>How well a player is. The server decides; the shares are told for the local player only.</summary>
public interface INetworkHealth : IHitable, INetworkSystem
{
    int CurrentHealth { get; }
    int MaxHealth { get; }
    int CurrentSatiety { get; }
    int MaxSatiety { get; }

    event Action<float>? HealthPercentChanged;
    event Action<float>? SatietyPercentChanged;

    /// <summary>Also the answer to <see cref="CheckArmor"/>.</summary>
    event Action<float>? ArmorPercentChanged;

    void CheckArmor();

    /// <summary>For developers, like the next two: servers grant it to admins only.</summary>
    void SelfHit(int amount, EHitType hitType);

    void CheatRevive();
    void HealMaxAmount();

    void SetHealth(int health);
    void Heal(int amount);
    void SetSatiety(int satiety);
    void AddSatiety(int satiety);
    void Revive(int health, bool isInstant);
}
