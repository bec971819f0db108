/*
 * Plugs quests into the game: the overrides hand over a networked object kind, the trigger and
 * point offers and a private player part, and RegisterGame adds one service and three presenters
 * to the container. The presenters take QuestService in their constructors and never talk to the
 * network themselves, so the service has to be registered along with them.
 */
using Autofac;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.GameViews;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Quest;

/// <summary>Stories: the present step on the HUD, the journal, and what the first story brings.</summary>
public sealed class QuestFeature : Feature
{
    public override IEnumerable<NetworkedKind> Objects => [NetworkedKind.Of<NetworkStartQuestCar>()];

    public override IEnumerable<TriggerTypeSprite> Offers =>
        [TriggerTypeSprite.Of<StartQuestCarTriggerMarker>(MaterialIconKind.CarBack, "_questBoot")];

    public override IEnumerable<PointOffer> PointOffers => [new("box_", MaterialIconKind.TshirtCrew, "_questBoxOpen")];

    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkQuestProvider>(21, isPrivate: true)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<QuestService>();
        builder.RegisterService<QuestPresenter>();
        builder.RegisterService<QuestsPresenter>();
        builder.RegisterService<QuestSelectClothesPresenter>();
    }
}
