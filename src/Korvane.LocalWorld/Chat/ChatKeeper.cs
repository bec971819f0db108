/*
 * Tests a line that a player has typed and writes it to those whom its channel lets read it.
 * CmdMessageSendRequested leads the way: Check cleans the text or refuses it, Say picks the
 * readers by channel, and the writer is told the outcome. An accepted line may also set off
 * EchoAsync, in which Elsa speaks through the same methods; a refused one may go back to its
 * writer. Channels that Say has no case for are open only once a feature has registered for them
 * through Answer.
 */
using Korvane.Content.Chat;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;
using static Korvane.Game.Core.ChatSystem.EChatType;

namespace Korvane.LocalWorld.Chat;

/// <summary>Passes on what players write to those who may read it.</summary>
public sealed class ChatKeeper(
    WorldPlayers players, Situations situations, Townsfolk townsfolk, Clock clock, RandomSource random, FrameTasks tasks)
    : IChatNetworkProviderCommands, IScopeStart
{
    private const float Aloud = 30, Quietly = 10; // metres
    private const double EchoSeconds = 2;

    private readonly WordFilter _filter = new(ChatWords.Filter);
    /// <summary>
    /// Filled by Answer and read by Say. A channel has one taker at most, since adding a second for
    /// the same type throws.
    /// </summary>
    private readonly Dictionary<EChatType, Func<WorldPlayer, string, Refusal?>> _answers = [];

    public void OnScopeStart() => players.Entered += static player => player.WriteLine(Default, "_chatGreeting");

    public void CmdMessageSendRequested(ChatNetworkProvider provider, EChatType type, string messageValue, ClientConnection sender)
    {
        var player = sender.Player();
        if (string.IsNullOrWhiteSpace(messageValue))
            return;

        // Say runs only if Check returns null, so a refused line reaches no reader. The echo is
        // detached, so that this command doesn't wait for its delay. A refused line goes back only
        // if it is within the maximum length; a longer one just gets the refusal.
        if (player.Answer(Check(player, messageValue, out var text) ?? Say(player, type, text)) == Game.Core.Money.EResult.Success)
            tasks.Detach(EchoAsync(player, type, text));
        else if (messageValue.Length <= PlayerTextUtils.ChatMessageMaxLength)
            TakeBack(player, type, messageValue);
    }

    /// <summary>Whoever has read why nobody reads their line can mend it, or send it later.</summary>
    public static void TakeBack(WorldPlayer player, EChatType type, string line)
    {
        // Without an object there is no provider to send through, so the line is dropped.
        if (player.Object is not null)
            player.Get<ChatNetworkProvider>().Server.TargetTakeBack(type, line);
    }

    /// <summary>By the feature that a channel belongs to: it decides what becomes of a line.</summary>
    public void Answer(EChatType type, Func<WorldPlayer, string, Refusal?> take) => _answers.Add(type, take);

    /// <summary>
    /// The first test that fails decides the refusal, and those after it don't run. Length is
    /// tested on what was typed, before any cleaning; the word filter sees the cleaned text, which
    /// is also what readers get.
    /// </summary>
    private Refusal? Check(WorldPlayer player, string typed, out string text)
    {
        // The first two refusals return before TrySanitize has set the text.
        text = "";
        return !player.Visit<TalkPace>().TryKeep(clock.RealTime) ? new("_chatTooFast")
            : typed.Length > PlayerTextUtils.ChatMessageMaxLength ? new("_chatTooLong")
            : !PlayerTextUtils.TrySanitize(typed, PlayerTextUtils.ChatMessageMaxLength, out text) ? new("_chatUnreadable")
            : _filter.Refuses(text) ? new("_chatRefusedWord")
            : situations.Check(player, EPossibility.ChatWrite);
    }

    /// <summary>
    /// The channels named here come before the registered takers, which are asked only for players,
    /// so a townsperson can't use them. Chance is rolled once, before the readers are gone through,
    /// so all of them read the same outcome of a try.
    /// </summary>
    private Refusal? Say(Person who, EChatType type, string text) => type switch
    {
        LongDistance => SayNear(who, type, "_chatAloud", text, Aloud),
        MeAction => SayNear(who, type, "_chatAction", text, Aloud),
        DoSituationDescription => SayNear(who, type, "_chatScene", text, Aloud),
        TryDoAction => SayNear(who, type, random.Chance(0.5f) ? "_chatTryWorks" : "_chatTryFails", text, Aloud),
        ShortDistance => SayNear(who, type, "_chatWhisper", text, Quietly),
        BMetaCommunication => SayNear(who, type, "_chatAside", text, Aloud),
        EChatType.Fraction => SayToFraction(who, type, "_chatFraction", text),
        FractionNonRp => SayToFraction(who, type, "_chatFractionAside", text),
        Department => SayToServices(who, text),
        _ when who is WorldPlayer player && _answers.TryGetValue(type, out var take) => take(player, text),
        _ => new("_chatNoChannel"),
    };

    private Refusal? SayNear(Person who, EChatType type, string key, string text, float metres)
    {
        foreach (var reader in players.All)
        {
            // A null from CheckReach means near enough. Writers read their own line without that
            // test, and the others get a mention made from the number, not the nickname.
            if (reader == who || reader.CheckReach(who, metres) is null)
                reader.WriteLine(type, key, new(false, NicknameUtils.ToMention(who.OrderedId)), new(false, text));
        }

        // Having nobody near is no refusal: the line still counts as said.
        return null;
    }

    /// <summary>
    /// Readers need the same fraction id as the writer. HasFraction is tested on both sides, so
    /// that people without a fraction don't count as colleagues.
    /// </summary>
    private Refusal? SayToFraction(Person who, EChatType type, string key, string text)
    {
        var own = FractionOf(who);
        return own is { Fraction.HasFraction: true }
            ? SayTo(reader => FractionOf(reader) is { Fraction.HasFraction: true } other && other.Fraction.Id == own.Fraction.Id, who, type, key, text)
            : new("_chatNoFraction");
    }

    /// <summary>
    /// Goes by the feature and not by the id, so different fractions that have it read each other.
    /// </summary>
    private Refusal? SayToServices(Person who, string text) => FractionOf(who)?.HasFeature(EFractionFeature.DepartmentChat) == true
        ? SayTo(static reader => FractionOf(reader)?.HasFeature(EFractionFeature.DepartmentChat) == true, who, Department, "_chatServices", text)
        : new("_chatNoServices");

    /// <summary>Colleagues know each other, so they read the name itself.</summary>
    private Refusal? SayTo(Func<WorldPlayer, bool> reads, Person who, EChatType type, string key, string text)
    {
        foreach (var reader in players.All.Where(static reader => reader.Object is not null).Where(reads))
            reader.WriteLine(type, key, new(false, who.Nickname), new(false, text));
        return null;
    }

    /// <summary>
    /// Null for somebody without an object or without such a provider; callers treat both as
    /// belonging to no fraction.
    /// </summary>
    private static NetworkFractionProvider? FractionOf(Person who) => who.Object?.Object.Find<NetworkFractionProvider>();

    /// <summary>Elsa greets a stranger, and from then on repeats what they say near her, as if it were her own idea.</summary>
    private async Task EchoAsync(WorldPlayer player, EChatType type, string text)
    {
        // The player has to be within 10 metres of Elsa even for a line said aloud, which carries
        // 30.
        if (type is not (LongDistance or ShortDistance or MeAction) || townsfolk.Find(Neighbour.Elsa) is not { } elsa
            || player.CheckReach(elsa, Quietly) is not null)
            return;

        await tasks.Delay(EchoSeconds);
        // She may have gone during the delay. The distance isn't measured again, so she also
        // answers somebody who has walked off.
        if (elsa.Object is null)
            return;

        // An action is repeated as her own and leaves the acquaintance as it was, so the greeting
        // is still to come.
        if (type == MeAction)
        {
            Say(elsa, type, text);
            return;
        }

        // Read after the delay: of two lines sent a second apart, the first gets the greeting and
        // the second already the echo.
        var acquaintance = player.Visit<Acquaintance>();
        SayNear(elsa, type, acquaintance.IsMade ? "_chatEcho" : "_chatHello", text, type == ShortDistance ? Quietly : Aloud);
        acquaintance.IsMade = true;
    }

    private sealed class Acquaintance
    {
        public bool IsMade { get; set; }
    }
}
