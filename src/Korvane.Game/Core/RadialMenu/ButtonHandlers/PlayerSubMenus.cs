/*
 * Binds the button ids of several small rings to service calls. The rings about another player
 * take the interaction handler as a constructor argument and act through its With, so they share
 * its selected player and do nothing once that player has left. The trade ring also looks at
 * Target before it asks for its service. The last two handlers concern the player's own faction
 * and a quest car, and need nobody selected.
 */
using Korvane.Game.Core.RadialMenu.StateHandlers;
using Korvane.Game.Meta.Documents;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Wanted;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Trade;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>Who may join and who has to leave the player's faction.</summary>
public sealed class PlayerFractionRadialMenuButtonsHandler(InteractWithPlayerRadialMenuButtonsHandler people) : BaseRadialMenuButtonsHandler
{
    protected override void AddActions()
    {
        // The lambda calls With at the press, not at registration, so the action goes to whoever
        // is selected by then.
        Add<IFractionService>(EPlayerFractionRadialButton.Invite, fraction => people.With(fraction.InvitePlayer));
        Add<IFractionService>(EPlayerFractionRadialButton.Remove, fraction => people.With(fraction.RemovePlayer));
    }
}

/// <summary>What an officer on duty may do to somebody.</summary>
public sealed class PlayerFractionPoliceRadialMenuButtonsHandler(InteractWithPlayerRadialMenuButtonsHandler people) : BaseRadialMenuButtonsHandler
{
    protected override void AddActions()
    {
        // The police actions are handed over as method groups; With supplies the player, so each
        // of these service methods takes just one.
        Add<PoliceFractionService>(EPlayerFractionPoliceRadialButton.IssueTicket, police => people.With(police.IssueTicket));
        Add<PoliceFractionService>(EPlayerFractionPoliceRadialButton.PutOnHandcuffs, police => people.With(police.PutOnHandcuffs));
        Add<PoliceFractionService>(EPlayerFractionPoliceRadialButton.TearOffMask, police => people.With(police.TearOffMask));
        Add<PoliceFractionService>(EPlayerFractionPoliceRadialButton.Convoy, police => people.With(police.ConvoyRequest));
        Add<PoliceFractionService>(EPlayerFractionPoliceRadialButton.SearchForIllegal, police => people.With(police.SearchForIllegalRequest));
        Add<PoliceFractionService>(EPlayerFractionPoliceRadialButton.Arrest, police => people.With(police.AddArrest));
        Add<PoliceFractionService>(EPlayerFractionPoliceRadialButton.RemoveLicense, police => people.With(police.RemoveLicenseRequest));
        Add<IDocumentsService>(EPlayerFractionPoliceRadialButton.ShowOfficerCard,
            documents => people.With(player => documents.SendRequestShowDocs(player, EDocsType.OfficerCard)));
        Add<WantedService>(EPlayerFractionPoliceRadialButton.ClearWanted, wanted => people.With(wanted.ClearWanted));
        // This id comes from the enum of the default ring, while the others here come from the
        // ring's own enum. They share one set of numbers within this handler, so they must differ.
        Add<WantedService>(EDefaultRadialButton.WantedGive, wanted => people.With(wanted.ShowWantedGive));
        // Takes the handcuff id of this ring, and people rather than this handler, since the
        // selected player is kept there.
        AddState(new HandcuffActionButtonStateHandler(EPlayerFractionPoliceRadialButton.PutOnHandcuffs, people));
    }
}

public sealed class PlayerFractionMedicRadialMenuButtonsHandler(InteractWithPlayerRadialMenuButtonsHandler people) : BaseRadialMenuButtonsHandler
{
    /// <summary>
    /// With drops the call if the selected player has gone, so SuggestPill gets a player who was
    /// still there at the press.
    /// </summary>
    protected override void AddActions() =>
        Add<IMedicFractionService>(EPlayerFractionMedicRadialButton.Pill, medics => people.With(medics.SuggestPill));
}

/// <summary>A swap of things, or cash from hand to hand.</summary>
public sealed class PlayerTradeRadialMenuButtonsHandler(InteractWithPlayerRadialMenuButtonsHandler people) : BaseRadialMenuButtonsHandler
{
    protected override void AddActions()
    {
        // Resolves to the private overload below, which brings the TradeService and checks the
        // player first.
        Add(EPlayerTradeRadialButton.Trade, trade => people.With(trade.StartTrade));
        // Pairs each id with its sum, because the ids aren't amounts: Money250 has the id 3 and
        // passes 250. A new sum needs an enum member and a pair here.
        foreach (var (button, amount) in (ReadOnlySpan<(EPlayerTradeRadialButton, uint)>)
            [(EPlayerTradeRadialButton.Money100, 100), (EPlayerTradeRadialButton.Money250, 250), (EPlayerTradeRadialButton.Money500, 500),
                (EPlayerTradeRadialButton.Money1000, 1000)])
        {
            // The loop variables are new in each round, so each lambda keeps its own sum: Money500
            // hands over 500, not the 1000 of the last round.
            Add(button, trade => people.With(player => trade.FastMoneyTrade(player, amount)));
        }
    }

    /// <summary>
    /// The lambda without parameters doesn't fit Action&lt;TradeService&gt;, so the inner Add is
    /// the one of the base class and this method doesn't call itself.
    /// </summary>
    private void Add(EPlayerTradeRadialButton button, Action<TradeService> action) => Add(button, () =>
    {
        // Spares asking for the service when the player has gone. With looks again when the action
        // runs, so a player who leaves in between is covered too.
        if (people.Target is not null)
            Ask(action);
    });
}

public sealed class FractionRadialMenuButtonsHandler : BaseRadialMenuButtonsHandler
{
    protected override void AddActions() =>
        Add<IFractionService>(EFractionRadialButton.Leave, static fraction => fraction.LeaveFraction());
}

/// <summary>About the car that a story begins with.</summary>
public sealed class StartQuestCarRadialMenuButtonsHandler : BaseRadialMenuButtonsHandler
{
    /// <summary>
    /// Borrows the id 5 from the ring around a vehicle, so the button shown for this ring has to
    /// carry that number.
    /// </summary>
    protected override void AddActions() =>
        Add<IQuestService>(EVehicleOutsideRadialMenuButtonType.Inventory, static quests => quests.OpenStartQuestCarInventory());
}
