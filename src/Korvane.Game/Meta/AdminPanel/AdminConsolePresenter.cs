/*
 * Runs the staff's command line, from hints while typing to handing over the finished line. Page
 * events drive the hints, which come from the configured commands that the player's level allows,
 * while history and completion keys come from an input map. A submitted line is offered to a chain
 * of handlers, and the first to claim it ends the chain. The keys are bound for the presenter's
 * lifetime and the page events only while a page is attached, so key handlers must cope with
 * having no page.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>
/// Suggests commands while one is typed. A finished line goes to whoever can ask for what it leaves open, then to the
/// commands of this machine, and else to the server as it is.
/// </summary>
public sealed class AdminConsolePresenter(
    IViewService views, ILocalPlayerProvider players, IInputService input, ILocalizationController texts,
    GameConfig<AdminPlayerPresenterConfig> config, LocalAdminCommandService localCommands,
    AdminGiveItemPresenter giveItem, AdminFractionInvitePresenter invite, AdminGiveLicensePresenter giveLicense,
    AdminBusinessSalePresenter businesses, AdminGangZonePresenter gangZone)
    : AdminTabPresenter<AdminConsolePageView>(views, players), IGameScopeInitializable
{
    private IAdminInputMap? _keys; // null until the game's configuration has arrived

    /// <summary>
    /// Subscribes before switching the map on. Dispose undoes the subscriptions and copes with this
    /// never having run.
    /// </summary>
    public void Initialize()
    {
        _keys = input.GetInputMap<IAdminInputMap>();
        _keys.HistoryPreviousPerformed += OnHistoryPrevious;
        _keys.HistoryNextPerformed += OnHistoryNext;
        _keys.AutocompletePerformed += OnAutocomplete;
        input.ToggleInputMap<IAdminInputMap>(true);
    }

    public override void Dispose()
    {
        base.Dispose();
        _keys?.HistoryPreviousPerformed -= OnHistoryPrevious;
        _keys?.HistoryNextPerformed -= OnHistoryNext;
        _keys?.AutocompletePerformed -= OnAutocomplete;
    }

    /// <summary>While the first word is typed, all that begin so; behind it only that very command.</summary>
    public IReadOnlyList<AdminConsolePageView.ConsoleTipData> BuildHints(string text)
    {
        text = text.TrimStart();
        if (text.Length == 0)
            return [];

        var end = text.IndexOf(' ');
        // No space yet means a prefix match: "gi" fits "give". With a space the word must be
        // complete: "give 5" fits "give" but not "giveitem". Case is ignored in both.
        Func<string, bool> fits = end < 0
            ? name => name.StartsWith(text, StringComparison.OrdinalIgnoreCase)
            : name => name.Equals(text[..end], StringComparison.OrdinalIgnoreCase);
        // The id is tried before the aliases and the first fit wins, so a command gives one hint
        // at most. The hint carries the name that matched, so completing a typed alias keeps the
        // alias.
        return [.. Allowed().Select(command => (Command: command, Name: command.Aliases.Prepend(command.Id).FirstOrDefault(fits)))
            .Where(static hint => hint.Name is not null).Select(hint => Describe(hint.Command, hint.Name!))];
    }

    protected override void Attach(AdminConsolePageView page)
    {
        page.InputChanged += OnInputChanged;
        page.CommandSubmitted += OnSubmitted;
        page.TipSelected += Complete;
        page.HelpRequested += ShowAll;
    }

    protected override void Detach(AdminConsolePageView page)
    {
        page.InputChanged -= OnInputChanged;
        page.CommandSubmitted -= OnSubmitted;
        page.TipSelected -= Complete;
        page.HelpRequested -= ShowAll;
    }

    /// <summary>
    /// The level is read at each call, so a changed level shows in the next hints.
    /// </summary>
    private IEnumerable<AdminCommandDef> Allowed()
    {
        var level = Players.Player.GetAdminLevel();
        return config.Value.Commands.Where(command => command.RequiredLevel <= level);
    }

    /// <summary>
    /// An empty description falls back to the command's label, and either serves only when there is
    /// no translation.
    /// </summary>
    private AdminConsolePageView.ConsoleTipData Describe(AdminCommandDef command, string name) => new(name,
        Localize(command.UsageKey, command.Usage),
        Localize(command.DescriptionKey, command.Description.Length > 0 ? command.Description : command.Label));

    private string Localize(string key, string fallback) =>
        key.Length > 0 ? texts.GetLocalizedStringOrDefault(key, fallback) : fallback;

    private void OnInputChanged(string text) => Page!.ShowTips(BuildHints(text));

    private void ShowAll() => Page!.ShowTips([.. Allowed().Select(command => Describe(command, command.Id))], int.MaxValue);

    private void Complete(string command)
    {
        // The trailing space ends the first word, so BuildHints now matches exactly and shows the
        // usage of this command alone.
        var text = $"{command} ";
        Page!.SetInput(text);
        Page.ShowTips(BuildHints(text));
    }

    private void OnSubmitted(string text)
    {
        Page!.ClearTips();
        var line = text.Trim();
        if (line.Length == 0)
            return;

        // Emptied before the handlers run. A blank line returned earlier and leaves the input as
        // it was.
        Page.SetInput("");
        // The order decides who gets a line, as || stops at the first true. A handler that claims
        // too much keeps the line from all behind it, and from the server.
        var isClaimed = giveItem.TryHandleConsoleInput(line) || invite.TryHandleConsoleInput(line)
            || giveLicense.TryHandleConsoleInput(line) || businesses.TryHandleConsoleInput(line)
            || gangZone.TryHandleConsoleInput(line) || localCommands.TryExecuteInput(line);
        if (!isClaimed)
            Admin?.ExecuteConsoleCommand(line, null);
    }

    private void OnHistoryPrevious() => Page?.HistoryPrevious();

    private void OnHistoryNext() => Page?.HistoryNext();

    private void OnAutocomplete()
    {
        // Completes the first word only: once a space follows it, the key would overwrite the
        // arguments. Leading spaces do not count, and without a hint nothing happens.
        if (Page is { IsInputFocused: true } page && !page.Input.TrimStart().Contains(' ') && BuildHints(page.Input) is [var first, ..])
            Complete(first.Command);
    }
}
