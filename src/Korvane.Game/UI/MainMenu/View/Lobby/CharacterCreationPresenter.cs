/*
 * Drives the name form of the lobby, from the create button to the entrance of the new character.
 * Create checks the form and starts CreateAsync, which has the back end store the name, looks the
 * character up in the lobby's list and hands it to LobbyEntrance. Whether it costs something
 * follows from the number of characters in that list, so the price is shown anew whenever the list
 * changes.
 */
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Asks for the name of a new character and leads on to the look.</summary>
public sealed class CharacterCreationPresenter(
    CharacterCreationService creation, LobbyService lobby, LobbyEntrance entrance, AccountService accounts, HintService hints,
    ILoaderViewService loader, IViewService views)
    : Presenter<LobbyView>(views.GetViewProvider<LobbyViewProvider>())
{
    /// <summary>It depends on the chosen world, which may change while the form is open.</summary>
    private bool IsPaid => CharacterSlots.IsNextPaid(lobby.Characters.Count);

    protected override void Attach(LobbyView view)
    {
        view.Characters.CreateSelected += AskName;
        view.NamePanel.ClickNextStep += Create;
        lobby.CharactersChanged += ShowPrice;
    }

    protected override void Detach(LobbyView view)
    {
        view.Characters.CreateSelected -= AskName;
        view.NamePanel.ClickNextStep -= Create;
        lobby.CharactersChanged -= ShowPrice;
        view.NamePanel.Clear();
    }

    private void AskName()
    {
        View!.NamePanel.Clear(); // of somebody who was refused on another world
        View.Show(ELobbyStep.Name);
    }

    /// <summary>
    /// Null stands for a free place: with two characters the view gets null, with three it gets the
    /// configured price.
    /// </summary>
    private void ShowPrice() => View!.ShowPrice(IsPaid ? lobby.Config.PaidCharacterPrice : null);

    private void Create()
    {
        var form = View!.NamePanel;
        if (hints.TryValidateInputViewItem(form))
            CreateAsync(NameIn(EInputFieldItemType.CharacterName), NameIn(EInputFieldItemType.CharacterSurname)).Forget();

        // Only the first letter is raised, so "mcCoy" becomes "McCoy". The pattern needs at least
        // one character, so an empty field gives an empty string.
        string NameIn(EInputFieldItemType field) => form.TextOf(field) is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest : "";
    }

    private async Task CreateAsync(string firstName, string lastName)
    {
        // Fixed before the first await, so that the request and the later reload of the account
        // agree even if the character list changes in between.
        var isPaid = IsPaid;
        loader.Show();
        try
        {
            if (await creation.PlayerCreateAsync(firstName, lastName, isPaid) is { } refusal)
            {
                if (!Screen.IsReady)
                    return; // the login has expired, and its own screen has come

                hints.CreateHintLocalizedPopup(ENotificationType.Error, refusal);
                View?.NamePanel.Correct();
                return;
            }

            if (isPaid)
                accounts.LoadAsync(default).Forget(); // it has cost something
            // The search reloads the list a few times and may still end with null. View is checked
            // again because the screen can be detached during the wait.
            if (await creation.FindCreatedAsync(firstName, lastName) is { } created && View is not null)
                entrance.Enter(created);
        }
        finally
        {
            // Reached by the early returns and by exceptions too, so the loader does not stay on
            // the screen.
            loader.Hide();
        }
    }
}
