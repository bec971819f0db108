using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Work;

namespace Korvane.Game.Meta.Fraction;

/// <summary>What a faction is: its ranks count from 1, and a number outside them means the nearest one.</summary>
public sealed record FractionConfig
{
    public EFraction Code { get; init; }
    public uint Id { get; init; }
    public string NameLocalizationKey { get; init; } = "";
    public EFractionFeature[] Features { get; init; } = [];

    /// <summary>The duty that counts as working for it.</summary>
    public EWorkType WorkType { get; init; }

    public FractionRankData[] Ranks { get; init; } = [];

    /// <summary>Other uniforms than that of the duty.</summary>
    public AlternativeClothesData[] AlternativeClothes { get; init; } = [];

    /// <summary>Who joins needs it.</summary>
    public ELicense LicenseRequired { get; init; }

    /// <summary>Of the character who joins.</summary>
    public uint MinEnterLevel { get; init; }

    public bool IsAlternativeClothesExist => AlternativeClothes.Length > 0;

    /// <summary>Empty without any ranks.</summary>
    public FractionRankData GetRank(uint rank) => Ranks.Length == 0 ? default : Ranks[Clamp(rank) - 1];

    public uint GetRankSalary(uint rank) => GetRank(rank).Salary;

    public bool IsMaxRank(uint rank) => Clamp(rank) == Ranks.Length;

    /// <summary>Those of all ranks up to this one.</summary>
    public EPossibility[] GetRankPossibilities(uint rank) =>
        [.. Ranks.Take((int)Clamp(rank)).SelectMany(static held => held.Possibilities ?? []).Distinct()];

    private uint Clamp(uint rank) => rank == 0 ? 1 : Math.Min(rank, (uint)Ranks.Length);
}
