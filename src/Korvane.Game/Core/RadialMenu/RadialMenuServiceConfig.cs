using System.Text.Json.Serialization;
using Korvane.Game.Core.Vehicle.RadialMenu;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>What stands on each ring. A ring goes by the class of its handler.</summary>
public sealed record RadialMenuServiceConfig
{
    /// <summary>The ring about the player.</summary>
    public Type? DefaultType { get; init; }

    public IReadOnlyDictionary<Type, RadialMenuConfig> Configs { get; init; } = new Dictionary<Type, RadialMenuConfig>();
}

public sealed record RadialMenuConfig(params ButtonViewData[] Buttons)
{
    /// <summary>They follow the others, as far as they are to be seen.</summary>
    public DynamicButtonViewData[] DynamicButtons { get; init; } = [];

    /// <summary>Makes more buttons of what is there just now, such as the seats of a car.</summary>
    public BaseRadialMenuButtonCreationHandlerConfig? CreationHandler { get; init; }
}

/// <param name="HandlerType">A class whose constructor takes the settings and which implements <see cref="IRadialMenuButtonCreationHandler"/>.</param>
[JsonDerivedType(typeof(AnimationPlayingButtonCreationHandlerConfig), "gestures")]
[JsonDerivedType(typeof(VehiclePassengerButtonCreationHandlerConfig), "seats")]
public abstract record BaseRadialMenuButtonCreationHandlerConfig(Type HandlerType);
