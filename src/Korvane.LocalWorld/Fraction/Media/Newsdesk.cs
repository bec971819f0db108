/*
 * Takes adverts from players, who pay through the chat, and from citizens, and holds them in
 * _adverts until they are published or refused. Reporters open, publish, refuse or report them by
 * command, and a timer deals with those that have waited too long. Both ways out go through
 * Remove, which also clears the saved copy in Paid. Each change of the list or of an editor is
 * sent to everybody in Editors, so it has to go through Add, SetEditor or Remove.
 */
using System.Numerics;
using Korvane.Content.Chat;
using Korvane.Content.Fraction;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.Logging;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Chat;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Phone;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Media;

/// <summary>
/// Adverts on their way into the chat. Reporters among the players check them; what nobody has looked at for a while is done by
/// the night editor, who lives here, and so is what somebody has opened and forgotten.
/// </summary>
public sealed class Newsdesk(ChatKeeper chat, WorldPlayers players, Tidings tidings, Situations situations, ReportDesk reports, AuditLog log, Deals deals, Purses purses, Wages wages, PhoneLines lines,
    WorldTime time, WorldState state, ConsoleWords words, FrameTasks tasks) : INetworkMediaFractionProviderCommands, IScopeStart
{
    /// <summary>
    /// The reporter's share is 200 / 4 = 50.
    /// </summary>
    private const ulong Price = 200, EditorShare = Price / 4;
    private const int MostLetters = 120, MostWaiting = 12;
    private const double SecondsBetweenCitizens = 45, SecondsWithoutEditors = 420, NightEditorSeconds = 60, PatienceSeconds = 240, EditSeconds = 600;

    private readonly List<Advert> _adverts = [];
    private readonly WordFilter _filter = new(ChatWords.Filter);
    /// <summary>
    /// Ids are given out anew each time the service starts, also to saved adverts.
    /// </summary>
    private int _lastId, _nextCitizen;
    private double _lastCitizen;

    /// <summary>
    /// The saved part of _adverts, with only those that players have paid for. Accept puts an
    /// advert into both lists and Remove takes it out of both.
    /// </summary>
    private List<PaidAdvert> Paid => state.World.Get<PaidAdverts>().Waiting;

    /// <summary>
    /// Worked out anew at each use. Reporters count wherever they are, while Check also wants them
    /// to be in the office.
    /// </summary>
    private IEnumerable<WorldPlayer> Editors => players.All.Where(static player => player.Object is not null
        && player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.Media) && player.Get<PossibilitySyncData>().HasPossibility(EPossibility.MediaEdit));

    public void OnScopeStart()
    {
        chat.Answer(EChatType.Advertisements, Submit);
        // Add and not Accept, which would put them into this same list again while it is being
        // read. Their waiting time starts from now.
        Paid.ForEach(Add);
        players.Leaving += player => Release(player);
        time.Every("citizen's advert", SecondsBetweenCitizens, () =>
        {
            // With a reporter there, one comes every 45 seconds. Without, more than 420 must have
            // passed, which is so at the tenth look, after 450. Paid adverts count towards the
            // twelve as well.
            if (_adverts.Count < MostWaiting && (Editors.Any() || time.Now - _lastCitizen > SecondsWithoutEditors))
                WriteAsCitizen();
        });
        time.Every("night editor", 10, WorkAtNight);
        words.Add("advert", "advert: somebody brings one to the newsroom", _ => WriteAsCitizen());
    }

    public void CmdRequestCards(NetworkMediaFractionProvider provider, ClientConnection sender) =>
        provider.Server.TargetSendCards(sender.Player().Answer(Check(sender.Player())) == EResult.Success ? [.. _adverts.Select(static advert => advert.ToCard())] : []);

    public void CmdRequestTakeAdEdit(NetworkMediaFractionProvider provider, int id, ClientConnection sender)
    {
        var (player, advert) = (sender.Player(), _adverts.Find(advert => advert.Id == id));
        if (player.Answer(Check(player, advert)) != EResult.Success)
        {
            provider.Server.TargetSendTakeEditResult(false, "");
            return;
        }

        // A player has one advert open at a time, as EditedBy finds only the first. The one they
        // had goes back to waiting.
        Release(player);
        SetEditor(advert!, player);
        provider.Server.TargetSendTakeEditResult(true, advert!.SentText);
    }

    /// <summary>Also comes when nothing was taken.</summary>
    public void CmdRequestCancelAdEdit(NetworkMediaFractionProvider provider, ClientConnection sender)
    {
        Release(sender.Player());
        provider.Server.TargetSendCancelEditResult(true);
    }

    public void CmdPublicAd(NetworkMediaFractionProvider provider, string editText, ClientConnection sender)
    {
        var (player, advert) = (sender.Player(), EditedBy(sender.Player()));
        var isReadable = PlayerTextUtils.TrySanitize(editText ?? "", MostLetters, out var text);
        // The first reason found is the one the player hears, from their rights to the text
        // itself. The length is measured on what was sent, before it was cleaned.
        var refusal = Check(player) ?? situations.Check(player, EPossibility.ChatWrite) ?? (advert is null ? new("_mediaGone")
            : !isReadable || editText!.Length > MostLetters ? new Refusal("_mediaUnreadable") : null);
        // The words are looked at only when nothing else stands in the way. The advert stays with
        // its editor, who sees the marked words and can try again.
        if (refusal is null && _filter.Refuses(text))
        {
            provider.Server.TargetSendBanWords(_filter.Mark(text, ModerationTexts.Mark));
            refusal = new("_mediaRefusedWord");
        }

        provider.Server.TargetSendResultPublic(player.Answer(refusal) == EResult.Success);
        if (refusal is not null)
            return;

        // Without a refusal there is an advert, as a missing one has been refused above. The wage
        // is worked out first because the log needs its amount; the money itself follows after
        // publishing.
        var wage = wages.Earn(player, PaidWork.Advert, EditorShare, advert!.Owner);
        Record(player, "published", advert, text, (int)wage.Paid);
        Publish(advert, text);
        tasks.Detach(PayAsync(wage));
    }

    public void CmdDenyMessage(NetworkMediaFractionProvider provider, int id, ClientConnection sender)
    {
        var (player, advert) = (sender.Player(), _adverts.Find(advert => advert.Id == id));
        // An advert need not be opened to be refused, but nobody can refuse what another reporter
        // has open.
        if (player.Answer(Check(player, advert)) != EResult.Success)
            return;

        Record(player, "refused", advert!);
        Refuse(advert!);
    }

    public void CmdSendReport(NetworkMediaFractionProvider provider, string reportMessage, ClientConnection sender)
    {
        var player = sender.Player();
        // Only the advert the player has open can be reported; without one nothing happens and
        // nothing is said.
        if (EditedBy(player) is not { } advert || player.Answer(Check(player)) != EResult.Success)
            return;

        var reason = PlayerTextUtils.Sanitize(reportMessage ?? "", PlayerTextUtils.ShortTextMaxLength);
        if (!reports.File(player, $"{advert.Name}: \"{advert.Text}\". {reason}"))
        {
            Release(player); // their screen has gone back to the list
            player.Notify(ENotificationType.Warning, "_notificationsReportTooMany");
            return;
        }

        log.Write(new ReportLogEntry(player.CharacterId, player.Nickname, advert.Owner.Id, advert.Id, advert.Text, reason));
        player.Notify(ENotificationType.Success, "_mediaReported");
        // A reported advert is refused too, so a player who paid for it gets the money back.
        Refuse(advert);
    }

    /// <summary>
    /// Adverts of the city have cost nothing, so their price is logged as 0.
    /// </summary>
    private void Record(WorldPlayer editor, string what, Advert advert, string text = "", int earned = 0) => log.Write(new MediaAdLogEntry(
        advert.Owner.Id, advert.Name, editor.CharacterId, editor.Nickname, what, advert.Id, advert.Text, text, advert.Owner == Holder.City ? 0 : (int)Price, earned));

    private static Refusal? CheckPlace(WorldPlayer player) => Vector2.Distance(player.Place, Places.Named("media_1").Position) < Places.Named("media_1").Reach ? null : new("_mediaNotInOffice");

    private Refusal? Check(WorldPlayer player) => !player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.Media) ? new("_notAllowed")
        : situations.Check(player, EPossibility.MediaEdit) is not null ? new("_mediaRankTooLow") : CheckPlace(player);

    /// <summary>
    /// Taken means open with somebody else; the player's own open advert passes.
    /// </summary>
    private Refusal? Check(WorldPlayer player, Advert? advert) => Check(player) ?? (advert is null ? new("_mediaGone")
        : advert.Editor is null || advert.Editor == player ? null : new Refusal("_mediaTaken"));

    private Advert? EditedBy(WorldPlayer player) => _adverts.Find(advert => advert.Editor == player);

    private Refusal? Submit(WorldPlayer player, string text)
    {
        if (text.Length > MostLetters)
            return new("_mediaTooLong", Parameters: [$"{MostLetters}"]);
        // Remove clears saved adverts by their owner, so a second one from the same player would
        // go with the first.
        if (_adverts.Exists(advert => advert.Owner == player.Holder))
            return new("_mediaOneAtATime");

        tasks.Detach(SubmitAsync(player, text));
        // Null only means that nothing speaks against the text. Whether it can be paid for turns
        // out in SubmitAsync.
        return null;
    }

    private async Task SubmitAsync(WorldPlayer player, string text)
    {
        // The advert comes into being only after the money has moved. If that fails, the player
        // gets the text back.
        if (player.Answer(await deals.CloseAsync(new(player.Holder, Verb.Bought, "advert", Money: (long)Price), purses.Pay(player.Holder, Holder.City, Price))) != EResult.Success)
        {
            ChatKeeper.TakeBack(player, EChatType.Advertisements, text);
            return;
        }

        Accept(new(player.CharacterId, player.Nickname.Replace('_', ' '), text));
        player.Notify(ENotificationType.Success, "_mediaSubmitted", MoneyFormatter.Format(Price));
    }

    /// <summary>One after the other, so that nobody reads the same twice in a row.</summary>
    private void WriteAsCitizen()
    {
        _lastCitizen = time.Now;
        // Goes round the list and starts again after the last. The console command comes here as
        // well, without regard to how many are waiting.
        var citizen = CitizenAdverts.All[_nextCitizen++ % CitizenAdverts.All.Count];
        Add(new Advert(++_lastId, Holder.City, citizen.Name.English, citizen.Text.English, time.Now) { Citizen = citizen });
    }

    private void Accept(PaidAdvert paid)
    {
        // Saved before it is shown, so that a paid advert is also there after a restart.
        Paid.Add(paid);
        state.Keep(Holder.City);
        Add(paid);
    }

    private void Add(PaidAdvert paid) => Add(new Advert(++_lastId, Holder.Character(paid.Owner), paid.Name, paid.Text, time.Now));

    private void Add(Advert advert)
    {
        _adverts.Add(advert);
        Tell(editor => editor.TargetMessageAdded(advert.ToCard()));
    }

    private void Tell(Action<NetworkMediaFractionProvider.ServerSide> tell)
    {
        foreach (var editor in Editors)
            tell(editor.Get<NetworkMediaFractionProvider>().Server);
    }

    private void SetEditor(Advert advert, WorldPlayer? editor)
    {
        // Setting the editor anywhere else would leave the old status on the screens of the
        // others.
        advert.Editor = editor;
        Tell(other => other.TargetMessageStatusChanged(advert.Id, advert.Status));
    }

    private void Release(WorldPlayer player)
    {
        if (EditedBy(player) is { } advert)
            SetEditor(advert, null);
    }

    private void Remove(Advert advert)
    {
        _adverts.Remove(advert);
        // Only paid adverts have a saved copy, so for a citizen's advert there is nothing to
        // write.
        if (Paid.RemoveAll(paid => Holder.Character(paid.Owner) == advert.Owner) > 0)
            state.Keep(Holder.City); // or a killed world would give the money back once more
        Tell(editor => editor.TargetMessageRemoved(advert.Id));
    }

    private void Publish(Advert advert, string text)
    {
        Remove(advert);
        var isCitizens = advert.Citizen is not null;
        // An untouched text of a citizen goes out as a key, so that each reader gets their own
        // language. Once a reporter has changed it, everybody reads what was written.
        var (isKey, shown) = isCitizens && advert.IsAsWritten(text) ? (true, advert.SentText) : (false, WithNumber(advert, text));
        foreach (var reader in players.All)
            reader.WriteLine(EChatType.Advertisements, "_chatAdvert", new(isCitizens, advert.SentName), new(isKey, shown));
    }

    /// <summary>An advert is there so that people call. Those who live here write their number themselves.</summary>
    private string WithNumber(Advert advert, string text)
    {
        var number = advert.Owner == Holder.City ? "" : $"{lines.Of(advert.Owner).Number}";
        // A number that is already in the text is not added again. Otherwise "Selling a car" with
        // the number 555 becomes "Selling a car. 555", and "Selling a car!" gets no full stop. The
        // text needs at least one letter, since its last one is looked at.
        return text.Contains(number) ? text : $"{text}{(char.IsPunctuation(text[^1]) ? "" : ".")} {number}";
    }

    private void Refuse(Advert advert)
    {
        Remove(advert);
        if (advert.Owner != Holder.City)
            tasks.Detach(GiveBackAsync(advert));
    }

    private async Task GiveBackAsync(Advert advert)
    {
        // Null means that the deal went through. The advert has left the list by now, so if the
        // deal fails Accept has to bring it back, with a new id and a new waiting time.
        if (await deals.CloseAsync(new(advert.Owner, Verb.Given, "advert", Money: (long)Price), purses.Pay(Holder.City, advert.Owner, Price)) is null)
            tidings.Tell(advert.Owner, ENotificationType.Warning, "_mediaRefused", MoneyFormatter.Format(Price));
        else
            Accept(new(advert.Owner.Id, advert.Name, advert.Text)); // the disk is full: it waits with its money until it can be refused again
    }

    private async Task PayAsync(Wage wage)
    {
        // The reporter hears of the wage only when it has been paid.
        if (await wages.PayAsync(wage, new(wage.Who.Holder, Verb.Published, "advert")))
            wage.Tell("_mediaPublished");
    }

    /// <summary>Nobody pays for an advert that never appears, or that nobody is there to read.</summary>
    private void WorkAtNight()
    {
        // While nobody has entered, nothing is published or refused, however long it has waited.
        if (!players.All.Any(static player => player.HasEntered))
            return;

        var patience = Editors.Any() ? PatienceSeconds : NightEditorSeconds;
        // An advert waits 240 seconds while there are reporters and 60 without, or 600 if somebody
        // has it open, always counted from its arrival and not from its opening. One is done at
        // each look, the first in the list that is due.
        if (_adverts.Find(advert => time.Now - advert.Since > (advert.Editor is null ? patience : EditSeconds)) is not { } advert)
            return;

        // Goes by the text as it was handed in, not by what a reporter may be typing, and nobody
        // earns a share.
        if (_filter.Refuses(advert.Text))
            Refuse(advert);
        else
            Publish(advert, advert.Text);
    }

    /// <summary>What players have paid for comes also when the world has ended meanwhile.</summary>
    private sealed class PaidAdverts
    {
        public List<PaidAdvert> Waiting { get; init; } = [];
    }

    private sealed record PaidAdvert(uint Owner, string Name, string Text);
}
