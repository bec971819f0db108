using System.Numerics;
using Korvane.Content.CharacterCustomization;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Work;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Experience;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Premium;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction;

/// <summary>The working days of those who serve the city: uniform, pay and the next rank.</summary>
public sealed class Duties : IScopeStart
{
    private const int HourMinutes = 60;
    private const double LookSeconds = 5, IdleSeconds = 600; // after the last deed
    private const float Spot = 5, LeastWay = 100; // metres: what lies within the first is one place; the second is walked in the time until somebody counts as idle

    /// <summary>How the names of a faction's uniforms go on, in the order in which it offers them.</summary>
    private static readonly string[] Cuts = ["", " shirtsleeves", " rain"];

    private readonly Situations _situations;
    private readonly Memberships _memberships;
    private readonly Outfits _outfits;
    private readonly WorldTime _time;
    private readonly WorldPlayers _players;
    private readonly Chronicle _chronicle;
    private readonly Payday _payday;
    private readonly Wages _wages;
    private readonly Perks _perks;
    private readonly FrameTasks _tasks;
    private readonly Situation _duty;

    public Duties(Situations situations, Memberships memberships, Outfits outfits, WorldTime time, WorldPlayers players, Chronicle chronicle, Payday payday, Wages wages,
        Perks perks, FrameTasks tasks)
    {
        (_situations, _memberships, _outfits, _time, _players, _chronicle) = (situations, memberships, outfits, time, players, chronicle);
        (_payday, _wages, _perks, _tasks) = (payday, wages, perks, tasks);
        _duty = situations.Add(new("duty", "_factionOnDuty") { Group = "work", Began = Show, Ended = Hide });
    }

    public void OnScopeStart()
    {
        _memberships.Changed += player =>
        {
            if (Is(player) && !IsOf(player, player.Get<NetworkCommonProvider>().WorkType))
                End(player);
        };
        _payday.Due += player => _tasks.Detach(PayAsync(player));
        _time.Every("duties", LookSeconds, () =>
        {
            foreach (var player in _players.All)
            {
                if (player.Object is not null)
                    Look(player);
            }
        });
        _chronicle.Told += fact =>
        {
            // Salaries, rents and taxes come and go by themselves.
            if (fact.Who.Kind == HolderKind.Character && fact.Verb is not (Verb.Earned or Verb.Paid) && _players.FindCharacter(fact.Who.Id) is { } player)
                player.Visit<Shift>().StirredAt = _time.Now;
        };
    }

    public bool Is(WorldPlayer player) => _situations.Has(player, _duty);

    public Refusal? Begin(WorldPlayer player) => !player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.WorkDay)
        ? new("_notAllowed") : _situations.Begin(player, _duty);

    public void End(WorldPlayer player) => _situations.End(player, _duty);

    /// <summary>Begins it, or asks whether to go on in other clothes.</summary>
    public Refusal? Toggle(WorldPlayer player)
    {
        if (!Is(player))
            return Begin(player);

        player.Get<NetworkFractionProvider>().Server.TargetRequestEndWork(_memberships.Of(player.CharacterId)?.Config.AlternativeClothes ?? []);
        return null;
    }

    /// <summary>One of the uniforms that the faction offers.</summary>
    public void Change(WorldPlayer player, int uniform)
    {
        if (Is(player) && Cuts.ElementAtOrDefault(uniform) is { } cut)
            _outfits.Lend(player, Uniforms.Config.Find(UniformOf(player).ToString()!.ToLowerInvariant() + cut));
    }

    private void Show(Person who)
    {
        if (who is not WorldPlayer player)
            return;

        player.Visit<Shift>().Since = _time.Now;
        player.Get<NetworkCommonProvider>().Server.WorkData = new(true, player.Get<NetworkFractionProvider>().Fraction.WorkType);
        _outfits.Wear(player, UniformOf(player));
        player.Notify(ENotificationType.Success, "_vehicleShiftBegun");
    }

    private void Hide(Person who)
    {
        if (who is not WorldPlayer player)
            return;

        Count(player);
        player.Get<NetworkCommonProvider>().Server.WorkData = default;
        _outfits.Wear(player, null);
        player.Notify(ENotificationType.Success, "_vehicleShiftOver");
    }

    /// <summary>By the time since the last payday that counts.</summary>
    /// <returns>False when none does, or when it comes with the next payday.</returns>
    public async Task<bool> PaySalaryAsync(WorldPlayer player, FractionConfig faction, ulong besides = 0)
    {
        Look(player);
        var service = player.State.Get<Service>();
        var served = service.SincePayday;
        var salary = (ulong)(faction.GetRankSalary(_memberships.RankOf(player.CharacterId)) * Math.Min(MinutesOf(served), HourMinutes) / HourMinutes);
        service.SincePayday = 0;
        if (salary == 0)
            return false;

        var wage = _wages.Earn(player, PaidWork.Salary, salary + besides);
        if (!await _wages.TryPayAsync(wage, new(player.Holder, Verb.Earned, "salary")))
        {
            service.SincePayday += served;
            _payday.Repeat(player);
            return false;
        }

        player.Notify(ENotificationType.Log, "_notificationsPayday", MoneyFormatter.Format(wage.Paid));
        return true;
    }

    /// <summary>A whole hour of service also leads to the next rank, and each takes one more.</summary>
    private async Task PayAsync(WorldPlayer player)
    {
        if (_memberships.Of(player.CharacterId) is not { Config: var faction } || !faction.Features.Contains(EFractionFeature.WorkDay))
            return;

        if (!await PaySalaryAsync(player, faction, _perks.Of(player.Holder).Salary))
            return;

        var (service, rank) = (player.State.Get<Service>(), _memberships.RankOf(player.CharacterId));
        if (MinutesOf(service.SincePromotion) < rank * HourMinutes || faction.IsMaxRank(rank))
            return;

        service.SincePromotion = 0;
        _memberships.SetRank(player.CharacterId, rank + 1);
    }

    private static bool IsOf(WorldPlayer player, EWorkType work) => player.Get<NetworkFractionProvider>().Fraction is { HasFraction: true } fraction && fraction.WorkType == work;

    private static Uniform? UniformOf(WorldPlayer player) => player.Get<NetworkFractionProvider>().Fraction.WorkType switch
    {
        EWorkType.Medic => Uniform.Medic,
        EWorkType.Police => Uniform.Police,
        EWorkType.Media => Uniform.Media,
        EWorkType.Army => Uniform.Army,
        _ => null,
    };

    /// <summary>Gangs have no shifts: their members serve as long as they are here.</summary>
    private void Look(WorldPlayer player)
    {
        var shift = player.Visit<Shift>();
        shift.Place ??= player.Place;
        if (Vector2.Distance(shift.Place.Value, player.Place) is > Spot and var metres)
        {
            shift.Way.Enqueue((_time.Now, metres));
            shift.Place = player.Place;
        }

        while (shift.Way.TryPeek(out var first) && _time.Now - first.At > IdleSeconds)
            shift.Way.Dequeue();
        if (player.Get<NetworkArmyFractionProvider>().OnGuard)
            shift.StirredAt = _time.Now;
        if (Is(player) || player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.Gang))
            Count(player);
        else
            shift.Since = _time.Now;
    }

    /// <summary>Nobody is paid for standing about, nor for a step now and then. Only soldiers on guard are there for that.</summary>
    private void Count(WorldPlayer player)
    {
        var (shift, service) = (player.Visit<Shift>(), player.State.Get<Service>());
        var isBusy = _time.Now - shift.StirredAt < IdleSeconds || shift.Way.Sum(static part => part.Metres) >= LeastWay;
        var seconds = isBusy ? _time.Now - shift.Since : 0;
        (service.SincePayday, service.SincePromotion, shift.Since) = (service.SincePayday + seconds, service.SincePromotion + seconds, _time.Now);
    }

    /// <summary>One that has begun counts.</summary>
    private static int MinutesOf(double seconds) => (int)Math.Ceiling(seconds / 60);

    /// <summary>Seconds on duty that count.</summary>
    private sealed class Service
    {
        public double SincePayday { get; set; }
        public double SincePromotion { get; set; }
    }

    private sealed class Shift
    {
        /// <summary>Counted up to then.</summary>
        public double Since { get; set; }

        /// <summary>Their last deed.</summary>
        public double StirredAt { get; set; } = double.NegativeInfinity;

        /// <summary>Where they last got to: whoever sways on the spot stays there.</summary>
        public Vector2? Place { get; set; }

        /// <summary>What they have walked or driven since they would be idle.</summary>
        public Queue<(double At, float Metres)> Way { get; } = [];
    }
}
