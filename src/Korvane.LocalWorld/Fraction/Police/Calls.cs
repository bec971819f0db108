/*
 * Keeps the open police calls in one list and sends each open tablet those its holder's service
 * may see. Calls come from phoning players, from Add, from the console and, while an officer is on
 * duty, from the city itself. Update looks through them about once a second, drops stale ones and
 * gives back those of officers off duty. It also brings an imagined suspect to life through
 * AwaitAsync when a performer comes near. That task runs on beside the list and learns that its
 * call is closed by no longer finding it there.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Content.Phone;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.Game.Meta.Phone.Services;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Phone;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>
/// Who needs an officer, as their tablets show it. As long as one is on duty the city itself calls too, and whoever is complained
/// about is still there when the officer comes.
/// </summary>
public sealed class Calls(WorldPlayers players, Custody custody, Wanted wanted, Errands errands, Travels travels, CityClock city, WorldTime time,
    Exchange exchange, Chronicle chronicle, RandomSource random, FrameTasks tasks, ConsoleWords words, LocalWorldOptions options) : IScopeStart, IUpdate
{
    /// <summary>
    /// Limits imagined calls only; those of players come on top and don't hold the city back.
    /// </summary>
    private const int Most = 3;
    /// <summary>
    /// SeenMetres must stay above ThereMetres, so that the suspect already stands there when the
    /// officer arrives.
    /// </summary>
    private const float Nearest = 120, Farthest = 420, ThereMetres = 25, SeenMetres = 70;
    private const double SecondsBetween = 25, OpenSeconds = 600, LookSeconds = 1, AskSeconds = 60;

    private static readonly string[] Callers = ["Ada Alder", "Edith Pebble", "Hugo Tiller", "Mira Linden", "Nils Oakes", "Olga Keel"];

    private static readonly string[] Complaints = ["_tabletCall1", "_tabletCall2", "_tabletCall3", "_tabletCall4"]; // more than there are at once

    private readonly List<PoliceCall> _calls = [];
    private uint _lastId;
    /// <summary>
    /// Both start at zero, so the first look with an officer on duty in an inhabited world may
    /// already bring a call.
    /// </summary>
    private double _toLook, _toCall;

    public void OnScopeStart()
    {
        players.Leaving += player => _calls.ForEach(call => call.Performers.Remove(player));
        exchange.Answered += (caller, number) =>
        {
            // Add runs first: a caller refused for asking again too soon gets no call, and no word
            // that they were heard.
            if (number == PhoneBook.NumberOf(EContactType.Police) && caller.Answer(Add(caller, "_tabletCitizen", EFraction.Police)) == EResult.Success)
                caller.Notify(ENotificationType.Log, "_tabletHeard");
        };
        chronicle.Told += fact =>
        {
            // Only the verb of the fact is read. The call is found by its suspect's own
            // IsArrested, which must therefore be set before the fact is told.
            if (fact.Verb == Verb.Arrested && _calls.Find(static call => call.Suspect is { Object: not null } suspect && suspect.Get<SyncDataFromServer>().IsArrested) is { } done)
                Complete(done);
        };
        words.Add("suspect", "suspect: somebody whom the police want stands before you", console =>
        {
            var place = console.Player.Position + console.Player.Object!.Transform.Forward * 1.4f;
            var call = new PoliceCall(++_lastId, time.Now, Callers[0], "_tabletCall2", place, EFraction.Police) { IsImagined = true };
            // Listed before AwaitAsync starts, since that takes an unlisted call with an uncuffed
            // suspect for over and would send them off at once.
            Add(call);
            tasks.Detach(AwaitAsync(call));
        });
    }

    public void Open(WorldPlayer officer)
    {
        // Shown outlives Close, so an unforced Show could find nothing new and leave the reopened
        // tablet without its list.
        officer.Visit<Tablet>().IsOpen = true;
        Show(officer, isForced: true);
    }

    public void Close(WorldPlayer officer) => officer.Visit<Tablet>().IsOpen = false;

    public void Take(WorldPlayer officer, uint id)
    {
        if (Find(officer, id) is not { } call)
            return;

        // This clears the wanted call as well, so taking it twice still lists the officer only
        // once.
        foreach (var other in _calls)
            other.Performers.Remove(officer); // the way leads to one of them
        call.Performers.Add(officer);
        officer.Get<NetworkPoliceFractionProvider>().SetCallTarget(call.Position);
        ShowAll();
    }

    public void GiveBack(WorldPlayer officer, uint id)
    {
        if (Find(officer, id) is { } call)
            GiveBack(officer, call);
    }

    public void Complete(WorldPlayer officer, uint id)
    {
        // Checked anew, since the officer may have moved away after the tablet offered the button.
        if (Find(officer, id) is { } call && CanComplete(officer, call))
            Complete(call);
    }

    /// <param name="typeKey">What their tablets say.</param>
    /// <param name="faction">Null for all services of the state.</param>
    public Refusal? Add(WorldPlayer sender, string typeKey, EFraction? faction)
    {
        // One wait of 60 seconds for each sender, whatever the type or faction. Null as the result
        // means the call is listed.
        if (time.Again(sender.Holder, "police call", AskSeconds) is { } refusal)
            return refusal;

        Add(new(++_lastId, time.Now, sender.Nickname.Replace('_', ' '), typeKey, sender.Position, faction));
        return null;
    }

    public void Update(float delta)
    {
        // Set anew rather than added to, so looks are at least a second apart and a long frame
        // isn't made up for.
        if ((_toLook -= delta) > 0)
            return;

        _toLook = LookSeconds;
        // A taken call doesn't expire: at 700 seconds it stays while somebody is on it, and goes
        // at the next look once given back. The copy is needed because End removes from the list.
        foreach (var call in _calls.Where(call => time.Now - call.Time > OpenSeconds && call.Performers.Count == 0).ToArray())
            End(call);
        if (players.All.FirstOrDefault(static player => player.HasEntered && Memberships.IsOnDuty(player, EFractionFeature.Police)) is { } officer)
            Imagine(officer);
        foreach (var call in _calls)
        {
            // Copied, since GiveBack takes officers out of the list being read.
            foreach (var performer in call.Performers.Where(static performer => PoliceKeeper.CheckDuty(performer) is not null).ToArray())
                GiveBack(performer, call);
            // AwaitAsync sets Suspect before its first wait, so the next look doesn't call a
            // second one.
            if (call is { IsImagined: true, Suspect: null } && call.Performers.Exists(performer => Vector3.Distance(performer.Position, call.Position) < SeenMetres))
                tasks.Detach(AwaitAsync(call));
        }

        ShowAll();
    }

    private void GiveBack(WorldPlayer officer, PoliceCall call)
    {
        // Whoever isn't on this call keeps their target, which may belong to another one.
        if (!call.Performers.Remove(officer))
            return;

        officer.Get<NetworkPoliceFractionProvider>().RemoveCallTarget();
        ShowAll();
    }

    /// <summary>The city never runs out of small crimes.</summary>
    private void Imagine(WorldPlayer officer)
    {
        // The order matters: _toCall runs down only below the limit. With three imagined calls
        // open it stands still, and goes on from there when one closes.
        if (!options.IsInhabited || _calls.Count(static call => call.IsImagined) >= Most || (_toCall -= LookSeconds) > 0)
            return;

        _toCall = SecondsBetween;
        var way = random.OnUnitCircle * random.Range(Nearest, Farthest);
        // At most two imagined calls are open here, so they leave at least two of the four
        // complaints to pick from.
        Add(new(++_lastId, time.Now, random.Pick(Callers), random.Pick(Array.FindAll(Complaints, text => !_calls.Exists(call => call.TypeKey == text))),
            travels.FindStreet(officer.Place + way), EFraction.Police) { IsImagined = true });
    }

    /// <summary>The one whom it is about: wanted for what they did, until somebody has dealt with it.</summary>
    private async Task AwaitAsync(PoliceCall call)
    {
        using var suspect = errands.Call(call.Position, random.Range(0f, 360));
        call.Suspect = suspect.Person;
        custody.Introduce(suspect);
        wanted.Set(suspect.Person, (uint)random.RangeInclusive(1, 2));
        suspect.Body.ShowDoing("pockets");
        await tasks.Until(() => IsOver() || call.Performers.Exists(officer => Vector3.Distance(officer.Position, call.Position) < ThereMetres));
        // The wait also ends when all is over, hence the second check. Every performer is told,
        // also those still on their way.
        if (!IsOver())
            call.Performers.ForEach(officer => officer.Notify(ENotificationType.Log, "_tabletThere", NicknameUtils.ToMention(suspect.Person.OrderedId)));
        await tasks.Until(IsOver);
        if (suspect.Person is { Object: not null })
            await suspect.GoAsync(errands.FindWayTo(suspect.Body.Position).Reverse(), 1.6f, CancellationToken.None);

        // A closed call alone isn't enough: a suspect in handcuffs stays until freed or gone, or
        // they would walk out of the officer's hands. While the call is open, taking the handcuffs
        // off doesn't end it either.
        bool IsOver() => suspect.Person is null or { Object: null } || (!_calls.Contains(call) && !custody.IsCuffed(suspect.Person));
    }

    private void Add(PoliceCall call)
    {
        _calls.Add(call);
        ShowAll();
    }

    private void Complete(PoliceCall call)
    {
        // End leaves Performers filled, so those who worked on the call can still be told.
        End(call);
        call.Performers.ForEach(static officer => officer.Notify(ENotificationType.Success, "_tabletClosed"));
        ShowAll();
    }

    private void End(PoliceCall call)
    {
        _calls.Remove(call);
        // Doesn't refresh the tablets; whoever calls End does so afterwards.
        foreach (var officer in call.Performers.Where(static officer => officer.Object is not null))
            officer.Get<NetworkPoliceFractionProvider>().RemoveCallTarget();
    }

    private PoliceCall? Find(WorldPlayer officer, uint id) => _calls.Find(call => call.Id == id && IsFor(officer, call));

    private static bool IsFor(WorldPlayer officer, PoliceCall call) => officer.Get<NetworkFractionProvider>() is var own
        && (call.Faction is { } faction ? own.Fraction.Code == faction : own.HasFeature(EFractionFeature.StateFraction));

    private static bool CanComplete(WorldPlayer officer, PoliceCall call) =>
        call.Performers.Contains(officer) && Vector3.Distance(officer.Position, call.Position) <= ThereMetres;

    private void ShowAll()
    {
        foreach (var player in players.All)
        {
            if (player.Object is not null && player.Visit<Tablet>().IsOpen)
                Show(player, isForced: false);
        }
    }

    /// <summary>Only what reads differently, or a button would vanish under the finger.</summary>
    private void Show(WorldPlayer officer, bool isForced)
    {
        // False sorts before true, so calls within 25 metres come first, then the newest. The time
        // is turned into the city's: at speed 10, a call 60 seconds old reads 11:50 when the city
        // has 12:00.
        Call[] shown =
        [
            .. _calls.Where(call => IsFor(officer, call)).OrderBy(call => Vector3.Distance(call.Position, officer.Position) > ThereMetres).ThenByDescending(static call => call.Time)
                .Select(call => new Call(call.Id, city.Now.AddSeconds((call.Time - time.Now) * city.Speed).ToString("HH:mm", CultureInfo.InvariantCulture), call.Sender,
                    call.Performers.Count.ToString(CultureInfo.InvariantCulture), Write(officer.MetresTo(call.Position)), call.TypeKey,
                    call.Performers.Contains(officer) ? ECallStatus.Confirmed : ECallStatus.Opened, CanComplete(officer, call))),
        ];
        var tablet = officer.Visit<Tablet>();
        if (!isForced && shown.SequenceEqual(tablet.Shown))
            return;

        tablet.Shown = shown;
        officer.Get<NetworkPoliceFractionProvider>().SetGovermentTabletInfo(new(shown));
    }

    /// <summary>In metres, in steps of 20 near by and of 100 farther on. The unit stands in the language of who reads it.</summary>
    private static string Write(float metres)
    {
        // Rounded up: 130 gives 140, 199 and 200 give 200, 201 gives 300. Coarse steps also keep
        // rows equal while an officer walks, so less is sent.
        var step = metres < 200 ? 20 : 100;
        return (MathF.Ceiling(metres / step) * step).ToString(CultureInfo.InvariantCulture);
    }

    private sealed class Tablet
    {
        public bool IsOpen { get; set; }
        public Call[] Shown { get; set; } = [];
    }

    /// <param name="Faction">Null for all services of the state.</param>
    private sealed record PoliceCall(uint Id, double Time, string Sender, string TypeKey, Vector3 Position, EFraction? Faction)
    {
        /// <summary>
        /// Several officers may share a call, but Take keeps each on one at a time.
        /// </summary>
        public List<WorldPlayer> Performers { get; } = [];

        /// <summary>By nobody in particular.</summary>
        public bool IsImagined { get; init; }

        /// <summary>Null until an officer comes near.</summary>
        public Person? Suspect { get; set; }
    }
}
