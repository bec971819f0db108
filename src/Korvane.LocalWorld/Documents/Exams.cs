/*
 * Runs the written exams from the first question to the recorded pass. Doors, hosts, memberships,
 * the console and other game code lead to Start, which seats the player and tells their client to
 * open the exam. The client reports back through CmdOnFinished; a failure ends the sitting at
 * once, while a success goes through PassAsync, which may wait before Pass records it. The Seat
 * holds the one exam a player is sitting, and leaving it, for whatever reason, tells the callback
 * how it went. Passed exams live in the player's stored state.
 */
using Korvane.Content.Documents;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC.Action;
using Korvane.Game.Meta.WrittenExam;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.PublicRooms;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Documents;

/// <summary>Who sits which exam, and who has passed. One that was interrupted can be taken again, as often as it takes.</summary>
public sealed class Exams(Hosts hosts, DoorKeeper doors, Memberships memberships, Situations situations, Licences licences, WorldPlayers players, WorldState state,
    Chronicle chronicle, ConsoleWords words, FrameTasks tasks, Clock clock)
    : INetworkWrittenExamProviderCommands, INetworkWrittenExamProviderRequests, IScopeStart
{
    public void OnScopeStart()
    {
        // The stored state is what counts; the player object holds a copy for show, which has to
        // be filled again at each spawn.
        players.Spawning += player =>
        {
            foreach (var exam in player.State.Get<PassedExams>().All)
                player.Get<IPlayer>().Info.PassedWrittenExams.AddPassedExam(exam);
        };
        // Leaving the world counts as failing, so whoever awaits SitAsync gets an answer and does
        // not wait for ever.
        players.Leaving += static player => player.Visit<Seat>().Leave(player);
        // Where no exam is asked for, or it was passed before, the answer is yes without a
        // sitting.
        memberships.Examine = async (player, exam) => exam == ELicenseExamType.None || HasPassed(player, exam) || await SitAsync(player, exam);
        doors.Offer("exam_", "client", before: 0, static place => place.Kind == "licence", (player, _) => player.Answer(Begin(player, ELicenseExamType.Drive)),
            player => !HasPassed(player, ELicenseExamType.Drive));
        hosts.Answer<StartExamActionAsset>((player, action, _) => Task.FromResult(Begin(player, action.Exam)));
        words.Add("exam", "exam drive: begins that exam", call =>
        {
            // TryParse also takes numbers, so "99" would come through as an exam that does not
            // exist; IsDefined stops it.
            if (!Enum.TryParse(call.Text(0), ignoreCase: true, out ELicenseExamType exam) || exam == ELicenseExamType.None || !Enum.IsDefined(exam))
                throw new ConsoleException($"There is no exam {call.Text(0)}");
            Start(call.Player, exam);
        });
    }

    public bool HasPassed(WorldPlayer player, ELicenseExamType exam) => player.State.Get<PassedExams>().All.Contains(exam);

    /// <summary>A newer one takes the place of the one that the player is sitting.</summary>
    public void Start(WorldPlayer player, ELicenseExamType exam, Action<bool, IPlayer>? onFinished = null)
    {
        if (player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success)
        {
            // The callback hears of the refusal at once, because no seat is taken that could
            // report later.
            onFinished?.Invoke(false, player.Get<IPlayer>());
            return;
        }

        var seat = player.Visit<Seat>();
        // Must come before the seat is filled: it tells the older exam's callback that it failed
        // and empties the seat, which would otherwise wipe out the new exam.
        seat.Leave(player);
        (seat.Exam, seat.OnFinished, seat.Since) = (exam, onFinished, clock.RealTime);
        player.Get<NetworkWrittenExamProvider>().Server.TargetStart(exam);
    }

    public void StartExam(NetworkWrittenExamProvider provider, ELicenseExamType licenseExamType, Action<bool, IPlayer>? onFinished)
    {
        if (players.FindObject(provider.NetId) is { } player)
            Start(player, licenseExamType, onFinished);
    }

    public void CmdOnFinished(NetworkWrittenExamProvider provider, bool success, ClientConnection sender)
    {
        var player = sender.Player();
        var seat = player.Visit<Seat>();
        if (seat.Exam == ELicenseExamType.None)
            return; // nobody examines them

        // After a success the seat stays taken until PassAsync is through, so a newer exam or a
        // departure can still cancel the pass.
        if (success)
            tasks.Detach(PassAsync(player, seat));
        else
            seat.Leave(player);
    }

    /// <summary>Nobody reads faster than a question a second: whoever seems to has only to wait for the result.</summary>
    private async Task PassAsync(WorldPlayer player, Seat seat)
    {
        // Copied before the wait, because the seat can change during it. With 20 questions, a
        // start at 100 and a report at 105, the wait is 15 seconds.
        var (exam, since) = (seat.Exam, seat.Since);
        await tasks.Delay((float)(since + ExamTexts.CountQuestions(exam) - clock.RealTime));
        // The start time is compared too: the same exam may have been begun anew during the wait,
        // and the old report must not pass the new sitting.
        if (seat.Exam != exam || seat.Since != since)
            return; // another exam, or none

        // Recorded before the seat is left, so a callback that asks HasPassed already gets yes.
        Pass(player, exam);
        seat.Leave(player, isPassed: true);
    }

    /// <summary>Whether they have passed, once it is over in one way or another.</summary>
    private Task<bool> SitAsync(WorldPlayer player, ELicenseExamType exam)
    {
        var result = new TaskCompletionSource<bool>();
        // Start calls back on a refusal as well as at the end, so the task completes either way.
        Start(player, exam, (isPassed, _) => result.TrySetResult(isPassed));
        return result.Task;
    }

    private Refusal? Begin(WorldPlayer player, ELicenseExamType exam)
    {
        if (HasPassed(player, exam))
            return new("_examDone");

        // Start itself tells the player when the situation forbids an exam, so null here means
        // there is nothing more to say, not that the exam has begun.
        Start(player, exam);
        return null;
    }

    private void Pass(WorldPlayer player, ELicenseExamType exam)
    {
        // Add is false for an exam passed before. The driving licence comes with the first pass
        // alone, so sitting it again does not bring back one that was revoked.
        var isFirst = player.State.Get<PassedExams>().All.Add(exam);
        player.Get<IPlayer>().Info.PassedWrittenExams.AddPassedExam(exam);
        if (exam == ELicenseExamType.Drive && isFirst)
            licences.Give(player, ELicense.DriverB);
        state.Keep(player.Holder);
        chronicle.Tell(new(player.Holder, Verb.Passed, $"exam {exam}"));
    }

    private sealed class PassedExams
    {
        public HashSet<ELicenseExamType> All { get; init; } = [];
    }

    /// <summary>Where somebody sits over an exam.</summary>
    private sealed class Seat
    {
        /// <summary>
        /// None means that the seat is empty.
        /// </summary>
        public ELicenseExamType Exam { get; set; }
        public Action<bool, IPlayer>? OnFinished { get; set; }
        public double Since { get; set; }

        public void Leave(WorldPlayer player, bool isPassed = false)
        {
            // Emptied before the callback runs: the callback may start another exam, which must
            // not be wiped, and a second Leave then finds nobody to call.
            var onFinished = OnFinished;
            (Exam, OnFinished) = (ELicenseExamType.None, null);
            onFinished?.Invoke(isPassed, player.Get<IPlayer>());
        }
    }
}
