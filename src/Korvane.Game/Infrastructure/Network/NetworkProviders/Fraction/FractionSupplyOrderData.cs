namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

public enum ESupplyType
{
    Army = 0,
    Medic = 1,
}

/// <summary>When a supply can be collected, and when the next one can be ordered.</summary>
public readonly record struct FractionSupplyOrderData(uint DelayMinutes, uint CooldownMinutes, ESupplyType Type);
