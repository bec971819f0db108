namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>From the upper edge of an emblem to the lower one.</summary>
public readonly record struct GangGradient(Color Top, Color Bottom);

/// <summary>How the gangs are told apart.</summary>
public sealed record GangsConfig
{
    private static readonly Color NobodysColor = Color.FromHex("8C97A3");

    public IReadOnlyDictionary<EFraction, Color> GangColors { get; init; } = new Dictionary<EFraction, Color>();
    public IReadOnlyDictionary<EFraction, GangGradient> GangGradients { get; init; } = new Dictionary<EFraction, GangGradient>();
    public IReadOnlyDictionary<EFraction, MaterialIconKind> GangSigns { get; init; } = new Dictionary<EFraction, MaterialIconKind>();

    public bool IsGangFraction(EFraction code) => GangColors.ContainsKey(code);

    /// <summary>Grey for what belongs to no gang.</summary>
    public Color ColorOf(EFraction code) => GangColors.GetValueOrDefault(code, NobodysColor);

    /// <inheritdoc cref="ColorOf"/>
    public GangGradient GradientOf(EFraction code) => GangGradients.GetValueOrDefault(code, new(NobodysColor, NobodysColor));
}
