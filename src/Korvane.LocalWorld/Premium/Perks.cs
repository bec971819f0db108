using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Premium;

/// <summary>Who has it easier. What sells such perks, or wins them, adds itself here; nobody else asks for premium.</summary>
public sealed class Perks
{
    private readonly List<Func<Holder, PerkData, PerkData>> _sources = [];

    /// <param name="improve">Returns the same for those who have none of it.</param>
    public void Add(Func<Holder, PerkData, PerkData> improve) => _sources.Add(improve);

    public PerkData Of(Holder who) => _sources.Aggregate(PerkData.Everybody, (perks, improve) => improve(who, perks));
}

/// <summary>Numbers that some have better than others. The defaults are everybody's.</summary>
public sealed record PerkData
{
    public static readonly PerkData Everybody = new();

    /// <summary>With which people leave hospital; null for as much as the hospital gives.</summary>
    public int? HospitalHealth { get; init; }

    /// <summary>Times the pay of any work.</summary>
    public float JobPay { get; init; } = 1;

    /// <summary>Times what a towed vehicle costs.</summary>
    public float ImpoundFee { get; init; } = 1;

    /// <summary>Times how long somebody lies before they wake in hospital.</summary>
    public float KnockdownTime { get; init; } = 1;

    /// <summary>How often a stomach feels a minute without food.</summary>
    public float Hunger { get; init; } = 1;

    /// <summary>Times what is learnt by living here and by working.</summary>
    public int Experience { get; init; } = 1;

    /// <summary>Times what newcomers get to live on.</summary>
    public uint Allowance { get; init; } = 1;

    /// <summary>Dollars on top of a faction's.</summary>
    public ulong Salary { get; init; }

    /// <summary>That fade at a time.</summary>
    public uint FadingStars { get; init; } = 1;

    /// <summary>Kilograms more than everybody carries.</summary>
    public float BagCapacity { get; init; }

    /// <summary>Vehicles more than there are parking places.</summary>
    public int ExtraVehicles { get; init; }

    /// <summary>Times what an arrest brings.</summary>
    public float JailTime { get; init; } = 1;
}
