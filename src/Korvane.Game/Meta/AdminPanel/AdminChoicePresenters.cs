/*
 * Turns typed admin commands into a choice by name, and sends the number of what was chosen. A
 * line enters at TryHandleConsoleInput, which splits it, tests the level and leaves the rest to
 * the subclass's TryHandle. That gets its entries from the server, from configuration or by a
 * search, and shows them through Pick or the item popup. The choice passes through Checked, which
 * tests the level once more, and ends in Send.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI;
using Korvane.Game.UI.AdminPanel;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>A command that is typed with a name, or with none, and sent with the number of what the player picks.</summary>
public abstract class AdminChoicePresenter(IViewService views, ILocalPlayerProvider players, ILocalizationController texts, EAdminLevel requiredLevel)
    : Presenter<AdminPanelView>(views.GetViewProvider<AdminPanelViewProvider>())
{
    /// <summary>
    /// The start of a text that stands for a missing translation; subclasses compare with it to
    /// keep such texts out of names.
    /// </summary>
    protected const string MissingLocalizationPrefix = "Localized not found";

    protected ILocalizationController Texts => texts;

    /// <summary>Whoever may not use it has the line sent as it is, and the server refuses it.</summary>
    protected bool MayUse => players.Player.HasAdminLevel(requiredLevel);

    protected Infrastructure.Network.NetworkProviders.INetworkAdminProvider? Admin => players.Player.GetAdminProvider();

    /// <summary>True when the line was for this command, whatever has become of it.</summary>
    public bool TryHandleConsoleInput(string line)
    {
        // Repeated blanks vanish here, so a name joined again from its words has single spaces.
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The length is tested first, since a blank line has no first word. Only the command is
        // put into lower case; arguments keep theirs.
        return words.Length > 0 && MayUse && TryHandle(words[0].ToLowerInvariant(), words[1..]);
    }

    protected abstract bool TryHandle(string command, string[] arguments);

    protected override void Attach(AdminPanelView view)
    {
    }

    /// <summary>
    /// An open popup belongs to the panel's view and must not outlast it.
    /// </summary>
    protected override void Detach(AdminPanelView view) => view.CloseOverlays();

    /// <summary>
    /// Entries often come with a later answer of the server; if the view has gone by then, nothing
    /// opens.
    /// </summary>
    protected void Pick(IEnumerable<SelectorEntry> entries, Action<uint> onSelect) =>
        View?.SelectorPopup.Open([.. entries.OrderBy(static entry => entry.Name, StringComparer.OrdinalIgnoreCase)], Checked(onSelect));

    /// <summary>The level may have gone since the question.</summary>
    protected Action<uint> Checked(Action<uint> onSelect) => id =>
    {
        if (MayUse)
            onSelect(id);
        // The popups close whether or not the choice was still allowed.
        View?.CloseOverlays();
    };

    protected void Send(string command, params string[] arguments) => Admin?.ExecuteCommand(command, 0, arguments, null);

    /// <summary>Without a number the command is about the admin. False for what is no number.</summary>
    protected static bool TryReadTarget(string[] arguments, out string[] target)
    {
        // "17" gives the target "17", while "0" and no argument give an empty one. Writing the
        // parsed number back also turns "017" into "17".
        target = arguments is [var text, ..] && uint.TryParse(text, out var id) && id != 0 ? [$"{id}"] : [];
        // "0" is a number and so passes, though its target is empty; "bob" gives false.
        return arguments.Length == 0 || uint.TryParse(arguments[0], out _);
    }
}

/// <summary>"ainvite 17" puts somebody into a faction.</summary>
public sealed class AdminFractionInvitePresenter(IViewService views, ILocalPlayerProvider players, ILocalizationController texts)
    : AdminChoicePresenter(views, players, texts, EAdminLevel.Moderator)
{
    private const string CommandId = "ainvite";

    protected override bool TryHandle(string command, string[] arguments)
    {
        if (command != CommandId)
            return false;

        if (TryReadTarget(arguments, out var target))
        {
            // The chosen faction goes before the target: picking 3 after "ainvite 17" sends "3"
            // and "17", and after a bare "ainvite" only "3".
            Admin?.RequestFractions(false, fractions => Pick(
                fractions.Select(fraction => new SelectorEntry(fraction.Id, Texts.GetFormattedLocalizedString(fraction.NameKey ?? ""))),
                id => Send(CommandId, [$"{id}", .. target])));
        }

        // A target that is no number ends here as well: the line counts as handled, but nothing is
        // requested or sent.
        return true;
    }
}

/// <summary>"gzone" gives the zone around the admin to a gang.</summary>
public sealed class AdminGangZonePresenter(IViewService views, ILocalPlayerProvider players, ILocalizationController texts)
    : AdminChoicePresenter(views, players, texts, EAdminLevel.SeniorModerator)
{
    private const string CommandId = "gzone";

    protected override bool TryHandle(string command, string[] arguments)
    {
        // With an argument, as in "gzone 3", the gang is already named, so the line is left
        // unhandled and no list opens.
        if (command != CommandId || arguments.Length > 0)
            return false;

        Admin?.RequestFractions(true, gangs => Pick(
            gangs.Select(gang => new SelectorEntry(gang.Id, Texts.GetFormattedLocalizedString(gang.NameKey ?? ""))),
            id => Send(CommandId, $"{id}")));
        return true;
    }
}

/// <summary>"agl 17" gives somebody a licence.</summary>
public sealed class AdminGiveLicensePresenter(
    IViewService views, ILocalPlayerProvider players, ILocalizationController texts, GameConfig<AdminPlayerPresenterConfig> config)
    : AdminChoicePresenter(views, players, texts, EAdminLevel.Admin)
{
    private const string CommandId = "agl";

    protected override bool TryHandle(string command, string[] arguments)
    {
        if (command != CommandId)
            return false;

        if (TryReadTarget(arguments, out var target))
        {
            // None is a value of the enum but no licence, so it is left out. The number sent is
            // the enum's value, followed by the target if one was typed.
            Pick(config.Value.Licenses.LocalizationKeys.Where(static pair => pair.Key != ELicense.None)
                .Select(pair => new SelectorEntry((uint)pair.Key, Texts.GetFormattedLocalizedString(pair.Value))), id => Send(CommandId, [$"{id}", .. target]));
        }

        return true;
    }
}

/// <summary>"giveitem soup" finds things by their names, also by those that are nearly right.</summary>
public sealed class AdminGiveItemPresenter(
    IViewService views, ILocalPlayerProvider players, ILocalizationController texts, IInventoryItemsConfigService items, IAssetProvider assets)
    : AdminChoicePresenter(views, players, texts, EAdminLevel.HeadAdmin)
{
    private const string CommandId = "giveitem";
    /// <summary>
    /// The first bounds both kinds of result; the second is the greatest number of changed letters
    /// that still counts as nearly right.
    /// </summary>
    private const int MaxResults = 40, FuzzyDistanceThreshold = 3;

    private readonly ItemIconsLoader _icons = new(assets);

    protected override bool TryHandle(string command, string[] arguments)
    {
        if (command != CommandId)
            return false;

        var query = string.Join(' ', arguments);
        // A number is given at once only if such an item exists; otherwise it is searched for as
        // text, since names may contain digits.
        if (uint.TryParse(query, out var id) && items.GetInventoryItemConfig(id) is not null)
            Give(id);
        else if (query.Length > 0)
            View?.GiveItemPopup.Open(Find(query, Candidates()), Checked(Give), async id => await _icons.LoadIconAsync(items.GetInventoryItemConfig(id)!));
        // A bare "giveitem" is handled too, but opens nothing.
        return true;
    }

    protected override void Detach(AdminPanelView view)
    {
        base.Detach(view);
        // Icons are loaded for the popup's entries, so they are let go together with the panel.
        _icons.ReleaseAll();
    }

    /// <summary>Those that contain the words, the closest first; else those that are a few letters off.</summary>
    internal static IReadOnlyList<SelectorEntry> Find(string query, IReadOnlyList<SelectorEntry> candidates)
    {
        // For "soup" the order is "Soup", then "Soup bowl", then "Hot soup": equal, beginning with
        // it, containing it. Within a group shorter names come first, then the alphabet decides,
        // and the limit is applied only after sorting.
        var exact = candidates.Where(entry => entry.Name.Contains(query, StringComparison.OrdinalIgnoreCase))
            .OrderBy(entry => entry.Name.Equals(query, StringComparison.OrdinalIgnoreCase) ? 0 : entry.Name.StartsWith(query, StringComparison.OrdinalIgnoreCase) ? 1 : 2)
            .ThenBy(static entry => entry.Name.Length).ThenBy(static entry => entry.Name, StringComparer.OrdinalIgnoreCase)
            .Take(MaxResults).ToArray();
        // The slower comparison runs only when no name contains the query. It measures whole
        // names: "sopu" is 2 away from "Soup" and is found, but at least 5 from "Soup bowl", which
        // is not.
        return exact.Length > 0 ? exact :
        [
            .. candidates.Select(entry => (Entry: entry, Distance: DistanceBetween(entry.Name, query)))
                .Where(static found => found.Distance <= FuzzyDistanceThreshold)
                .OrderBy(static found => found.Distance).ThenBy(static found => found.Entry.Name.Length)
                .Select(static found => found.Entry).Take(MaxResults),
        ];
    }

    /// <summary>How many letters have to be put in, left out or changed.</summary>
    private static int DistanceBetween(string one, string other)
    {
        (one, other) = (one.ToLowerInvariant(), other.ToLowerInvariant());
        // One row of the edit distance table is enough. Entry k is the cost of turning the letters
        // of one read so far into the first k of other; before any are read that is k insertions.
        var row = Enumerable.Range(0, other.Length + 1).ToArray();
        for (var i = 1; i <= one.Length; i++)
        {
            (var diagonal, row[0]) = (row[0], i);
            // The diagonal is the previous row's entry at k - 1. The right side is read in full
            // before anything is written, so it takes the old entry k for the next round. For
            // "cat" and "cut" the row goes from 0 1 2 3 to 1 0 1 2, then 2 1 1 2, and ends in 1.
            for (var k = 1; k <= other.Length; k++)
                (diagonal, row[k]) = (row[k], Math.Min(Math.Min(row[k], row[k - 1]) + 1, diagonal + (one[i - 1] == other[k - 1] ? 0 : 1)));
        }

        // The last entry covers both whole words; if one of them is empty, it is the length of the
        // other.
        return row[^1];
    }

    /// <summary>
    /// Built anew for each search from the current texts. Items without a key, with an empty text
    /// or without a translation are left out, so they can be given only by number.
    /// </summary>
    private SelectorEntry[] Candidates() =>
    [
        .. items.GetAllInventoryItemConfigs().Where(static item => !string.IsNullOrEmpty(item.LocalizedKeyName))
            .Select(item => new SelectorEntry(item.Id, Texts.GetFormattedLocalizedString(item.LocalizedKeyName)))
            .Where(static entry => entry.Name.Length > 0 && !entry.Name.StartsWith(MissingLocalizationPrefix, StringComparison.Ordinal)),
    ];

    /// <summary>
    /// Serves both ways, the typed number directly and the picked one through Checked.
    /// </summary>
    private void Give(uint id) => Send(CommandId, $"{id}");
}
