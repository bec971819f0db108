using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>
/// All that one feature brings to the game client: a small class in the feature's folder, and one line in
/// <see cref="Features"/>. Override what the feature has.
/// </summary>
public abstract class Feature
{
    /// <summary>Networked objects of its own: <see cref="NetworkedKind.Of{T}"/>.</summary>
    public virtual IEnumerable<NetworkedKind> Objects => [];

    /// <summary>What its markers offer to whoever comes near: <see cref="TriggerTypeSprite.Of{T}"/>.</summary>
    public virtual IEnumerable<TriggerTypeSprite> Offers => [];

    /// <summary>What its places of the server offer there, by their ids.</summary>
    public virtual IEnumerable<PointOffer> PointOffers => [];

    /// <summary>Networked parts of every player: <see cref="PlayerPart.Of{T}"/>.</summary>
    public virtual IEnumerable<PlayerPart> PlayerParts => [];

    /// <summary>Services of the whole run.</summary>
    public virtual void RegisterProject(ContainerBuilder builder)
    {
    }

    /// <summary>Services of the menu.</summary>
    public virtual void RegisterMenu(ContainerBuilder builder)
    {
    }

    /// <summary>Services and presenters of the city.</summary>
    public virtual void RegisterGame(ContainerBuilder builder)
    {
    }
}
