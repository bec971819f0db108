/*
 * Ties the buttons of the ring about another player to service calls and holds that player for the
 * rings that lead on from it. AddActions registers sub-rings and direct actions, and the direct
 * ones go through With, which looks at Target at the moment of the press. The player sub-rings
 * take this handler in their constructors and use the same With, so SelectedPlayer has to be set
 * before any of them acts.
 */
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.RadialMenu.StateHandlers;
using Korvane.Game.Meta.Documents;
using Korvane.Game.Meta.Fraction.Police;
using static Korvane.Game.Core.RadialMenu.EPlayerInteractionRadialButton;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>What can be done with somebody else. The rings that lead on from here are about the same person.</summary>
public sealed class InteractWithPlayerRadialMenuButtonsHandler : BaseRadialMenuButtonsHandler
{
    /// <summary>Set before the ring opens, and kept afterwards.</summary>
    public IPlayer? SelectedPlayer { get; set; }

    /// <summary>Null once the person has left.</summary>
    public IPlayer? Target => SelectedPlayer is { Transform.Object.IsDestroyed: false } player ? player : null;

    /// <summary>Nothing happens with somebody who has left.</summary>
    public void With(Action<IPlayer> action)
    {
        // One read into a local, so the check and the action see the same player even if
        // SelectedPlayer changes meanwhile.
        if (Target is { } player)
            action(player);
    }

    protected override void AddActions()
    {
        AddSubMenu<PlayerFractionRadialMenuButtonsHandler>(EPlayerInteractionRadialButton.Fraction);
        AddSubMenu<PlayerFractionPoliceRadialMenuButtonsHandler>(FractionPolice);
        AddSubMenu<PlayerFractionMedicRadialMenuButtonsHandler>(FractionMedic);
        AddSubMenu<PlayerTradeRadialMenuButtonsHandler>(EPlayerInteractionRadialButton.Trade);
        Add<ReviveService>(Revive, revive => With(revive.StartRevive));
        Add<IFriendshipService>(Friendship, friends => With(friends.RequestFriendship));
        // A lambda stands here because the document type has to be filled in; the other services
        // take just the player.
        Add<IDocumentsService>(ShowDocs, documents => With(player => documents.SendRequestShowDocs(player, EDocsType.Profile)));
        Add<IDocumentsService>(ShowOfficerCard, documents => With(player => documents.SendRequestShowDocs(player, EDocsType.OfficerCard)));
        Add<PoliceFractionService>(PutOnHandcuffs, police => With(police.PutOnHandcuffs));
        Add<PoliceFractionService>(EPlayerInteractionRadialButton.Convoy, police => With(police.ConvoyRequest));
        Add<PoliceFractionService>(TearOffMask, police => With(police.TearOffMask));
        Add<PoliceFractionService>(SearchForIllegal, police => With(police.SearchForIllegalRequest));
        // The police sub-ring registers the same state handler for its own handcuff button, with
        // this handler as the source of the player there too.
        AddState(new HandcuffActionButtonStateHandler(PutOnHandcuffs, this));
    }
}
