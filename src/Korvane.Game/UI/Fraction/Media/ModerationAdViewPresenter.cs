/*
 * Connects the moderation view to the media service. The service opens the screen through
 * ViewOpened; Attach then wires both directions and asks for the present cards, and Detach undoes
 * this and gives up any edit. Taking, publishing and cancelling are requests, and the view follows
 * once the service answers. What is added in Attach must be removed in Detach, or a closed view
 * would go on receiving the service's events.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.Fraction.Media;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Fraction.Media;

/// <summary>Shows the adverts as the server knows them, and asks for whatever an editor wants.</summary>
public sealed class ModerationAdViewPresenter(IViewService views, IMediaFractionService media, GameConfig<ModerationViewConfig> config)
    : Presenter<ModerationAdView>(views.GetViewProvider<ModerationAdViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        media.ViewOpened += Screen.Show;
    }

    public override void Dispose()
    {
        media.ViewOpened -= Screen.Show;
        base.Dispose();
    }

    protected override void Attach(ModerationAdView view)
    {
        // First, because the cards added below read their status texts and colours from it.
        view.Configure(config.Value);
        view.CardSelected += Take;
        view.CardDenied += media.DenyAdMessage;
        view.MessagePublished += Publish;
        view.EditionCancelled += Cancel;
        view.ReportSent += media.SendReport;
        view.CloseButtonClicked += Screen.Hide;
        media.AdStatusChanged += view.SetCardStatus;
        media.AdAdded += view.AddCard;
        media.AdRemoved += view.RemoveCard;
        media.BanWordsFound += view.SetNewEditText;
        // Asked for after subscribing, so an advert that arrives meanwhile is not missed; one that
        // comes both ways is added once by AddCard.
        media.RequestCards(cards =>
        {
            // An answer that comes after this view was detached or replaced is dropped, and null
            // counts as no cards.
            foreach (var card in View == view ? cards ?? [] : [])
                view.AddCard(card);
        });
    }

    protected override void Detach(ModerationAdView view)
    {
        view.ClearCards();
        view.CardSelected -= Take;
        view.CardDenied -= media.DenyAdMessage;
        view.MessagePublished -= Publish;
        view.EditionCancelled -= Cancel;
        view.ReportSent -= media.SendReport;
        view.CloseButtonClicked -= Screen.Hide;
        media.AdStatusChanged -= view.SetCardStatus;
        media.AdAdded -= view.AddCard;
        media.AdRemoved -= view.RemoveCard;
        media.BanWordsFound -= view.SetNewEditText;
        Cancel(); // whoever leaves, or falls, frees the advert for others
    }

    /// <summary>
    /// The editor opens only if the service grants the advert; on a refusal the list stays as it
    /// is.
    /// </summary>
    private void Take(int id) => media.RequestTakeAdMessageToEdit(id, (canTake, text) =>
    {
        if (canTake)
            View?.ShowEditWindow(text);
    });

    private void Publish(string text) => media.RequestPublicAdMessage(text, HideEditWindow);

    private void Cancel() => media.RequestCancelEdition(HideEditWindow);

    private void HideEditWindow(bool isDone)
    {
        // After a refusal the editor stays open with its text. View can be gone by the time the
        // answer comes, as after the cancellation in Detach.
        if (isDone)
            View?.HideEditWindow();
    }
}
