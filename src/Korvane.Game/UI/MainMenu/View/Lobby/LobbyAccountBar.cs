/*
 * Shows the login and the premium currency, and turns clicks on its buttons into events for others
 * to act on. The entries are built first and handed to DropDownCustom, which shows and hides them,
 * while this column remains their parent. The folding is the one thing that the bar sees to
 * itself.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Who is logged in and what they have. Everything about the account folds out from the name.</summary>
public sealed class LobbyAccountBar : Column
{
    private readonly Label _login = new() { Role = TextRole.Strong };
    private readonly Label _currency = new() { Role = TextRole.Number, Color = Palette.Accent };
    private readonly DropDownCustom _fold;

    public LobbyAccountBar() : base(gap: 8, items: Align.End)
    {
        var entries = new Column(gap: 2, padding: 6)
        {
            Entry("_lobbyAccount", MaterialIconKind.AccountCogOutline, () => AccountRequested?.Invoke()),
            Entry("_lobbySupport", MaterialIconKind.Lifebuoy, () => SupportRequested?.Invoke()),
            Pieces.Line(),
            Entry("_lobbyLogout", MaterialIconKind.Logout, () => LogoutRequested?.Invoke()),
            Entry("_menuQuit", MaterialIconKind.Power, () => QuitRequested?.Invoke()),
        }.Painted(Surfaces.Notice).Sized(240).Faded(0);
        // The fold needs its content in the constructor, so the entries come first. Their click
        // handlers already refer to _fold, which works because they read the field only when
        // clicked.
        _fold = new DropDownCustom(_login, entries);
        Add(new Row(gap: 2, padding: new Edges(18, 4, 6, 4))
        {
            _currency, new Spacer(10), new LanguageButton(),
            new Button("_settingsTitle", () => SettingsRequested?.Invoke(), Icons.Get(MaterialIconKind.CogOutline), Tone.Quiet),
            _fold,
        }.Painted(Surfaces.Chip with { Corners = 14 }));
        // DropDownCustom adds only its title and arrow to itself, so the panel has to be added
        // here, and it comes below the row.
        Add(entries);
    }

    public event Action? SettingsRequested;
    public event Action? AccountRequested;
    public event Action? SupportRequested;
    public event Action? LogoutRequested;
    public event Action? QuitRequested;

    public void SetLogin(string login) => _login.Text = login;

    public void SetHardCurrency(long amount) => _currency.Text = HardCurrencyFormatter.Format(amount);

    /// <summary>
    /// Wraps the action so that no entry can forget to fold the panel. Closing comes first, so the
    /// panel is folding already when the handler leads to another screen.
    /// </summary>
    private Button Entry(string key, MaterialIconKind icon, Action chosen) => MenuPieces.Link(key, () =>
    {
        _fold.Close();
        chosen();
    }, icon: icon).Also(static entry => entry.Justify = Justify.Start);
}
