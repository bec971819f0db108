using System.Text.Json.Serialization;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>One button of a ring. What a press does is up to the handler of that ring, which knows it by its id.</summary>
[method: JsonConstructor]
public record ButtonViewData(int Id, MaterialIconKind Sprite, string LocalizationKey)
{
    public ButtonViewData(Enum type, MaterialIconKind sprite, string localizationKey)
        : this(Convert.ToInt32(type, provider: null), sprite, localizationKey)
    {
    }

    /// <summary>Off for a name, which is shown as it is.</summary>
    public bool UseLocalization { get; init; } = true;

    /// <summary>Whom the ring is about has to agree or look, so it isn't there while they lie unconscious.</summary>
    public bool NeedsAnswer { get; init; }

    /// <summary>What the button says in its other state, such as "Take off" for "Put on". It has one only with both.</summary>
    public MaterialIconKind? AlternativeSprite { get; init; }

    public string? AlternativeLocalizationKey { get; init; }
}

/// <summary>A button that is there only while its handler says so.</summary>
/// <param name="HandlerType">A class that implements <see cref="IRadialMenuButtonVisibleHandler"/>.</param>
[method: JsonConstructor]
public sealed record DynamicButtonViewData(int Id, MaterialIconKind Sprite, string LocalizationKey, Type HandlerType)
    : ButtonViewData(Id, Sprite, LocalizationKey)
{
    public DynamicButtonViewData(Enum type, MaterialIconKind sprite, string localizationKey, Type handlerType)
        : this(Convert.ToInt32(type, provider: null), sprite, localizationKey, handlerType)
    {
    }
}
