/*
 * Decides whether buttons that depend on faction, duty or place are shown. The faction classes
 * read the player's network providers at each call, so a change shows the next time they are
 * asked. Two abstract classes hold the tests, and the sealed ones just choose the feature. The
 * house test ignores the player it is given and asks a service instead.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.RealEstate;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>For members of any faction.</summary>
public sealed class FractionVisibleHandler : IRadialMenuButtonVisibleHandler
{
    /// <summary>
    /// A player without this provider fails the pattern, so the button is hidden.
    /// </summary>
    public bool IsVisible(IPlayer player) => player.NetworkProviders.Get<INetworkFractionProvider>() is { Fraction.HasFraction: true };
}

/// <summary>For members of a faction of one kind.</summary>
public abstract class FractionFeatureVisibleHandler(EFractionFeature feature) : IRadialMenuButtonVisibleHandler
{
    /// <summary>
    /// Comparing with true turns the null of a missing provider into false.
    /// </summary>
    public bool IsVisible(IPlayer player) => player.NetworkProviders.Get<INetworkFractionProvider>()?.HasFeature(feature) == true;
}

/// <summary>The same, while they are on duty.</summary>
public abstract class FractionWorkVisibleHandler(EFractionFeature feature) : IRadialMenuButtonVisibleHandler
{
    /// <summary>
    /// Being at work isn't enough, the work has to be that of the faction: a medic who is working
    /// at some other job doesn't pass.
    /// </summary>
    public virtual bool IsVisible(IPlayer player) => player.NetworkProviders.Get<INetworkFractionProvider>() is { } fraction
        && fraction.HasFeature(feature)
        && player.NetworkProviders.Get<INetworkCommonProvider>() is { IsWorking: true } work && work.WorkType == fraction.Fraction.WorkType;
}

/// <summary>
/// Has a constructor without parameters, which DynamicButtons needs to create it by type.
/// </summary>
public sealed class GangVisibleHandler() : FractionFeatureVisibleHandler(EFractionFeature.Gang);

public sealed class MediaVisibleHandler() : FractionFeatureVisibleHandler(EFractionFeature.Media);

/// <summary>For buttons that medics have off duty too.</summary>
public sealed class MedicVisibleHandler() : FractionFeatureVisibleHandler(EFractionFeature.Medic);

/// <summary>For buttons that the police have off duty too.</summary>
public sealed class PoliceVisibleHandler() : FractionFeatureVisibleHandler(EFractionFeature.Police);

/// <summary>
/// Stricter than MedicVisibleHandler, which passes for the same feature without a look at the work.
/// </summary>
public sealed class MedicWorkVisibleHandler() : FractionWorkVisibleHandler(EFractionFeature.Medic);

public sealed class PoliceWorkVisibleHandler() : FractionWorkVisibleHandler(EFractionFeature.Police);

public sealed class InsideHouseVisibleHandler : IRadialMenuButtonVisibleHandler
{
    /// <summary>
    /// Null until Construct has run, so IsVisible mustn't be called before the injection.
    /// </summary>
    private IFactory _factory = null!; // comes by injection

    public void Construct(IFactory factory) => _factory = factory;

    public bool IsVisible(IPlayer player)
    {
        // Resolved at each call rather than once in Construct, so a service that is registered
        // later is still found. The pattern below is false for null, which hides the button.
        _factory.TryResolve<RealEstateService>(out var houses);
        return houses is { IsInside: true };
    }
}
