using System.Numerics;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PlayerSpawn;
using Korvane.Plan;
using Quillon;

namespace Korvane.LocalWorld.Demorgan;

/// <summary>Where administrators send people to think. The door opens by itself when the time is over; leaving the city doesn't help.</summary>
public sealed class Jail
{
    private const float LongestSeconds = AdminPunishmentLimits.MaxMinutes * 60;
    private const int LongestReason = 2 * PlayerTextUtils.ShortTextMaxLength + 2; // an article and a comment

    // Everybody comes out on the steps of the Watch House.
    private static readonly Vector2 Steps = Places.Named("police_1").Position;

    private readonly Situations _situations;
    private readonly Travels _travels;
    private readonly CellMate _mate;
    private readonly Clock _time;
    private readonly Situation _jail, _visit;

    public Jail(Situations situations, Travels travels, SpawnPlaces places, CellMate mate, Clock time)
    {
        (_situations, _travels, _mate, _time) = (situations, travels, mate, time);
        _jail = situations.Add(new("jail", "_inJail")
        {
            Forbids =
            [
                EPossibility.Shop, EPossibility.EnterToInterior, EPossibility.VehicleGetIn, EPossibility.WeaponHandle, EPossibility.MeleeCombat,
                EPossibility.Fishing, EPossibility.Farming, EPossibility.Carry, EPossibility.GodMode, EPossibility.Spectate,
            ],
            Group = "work", IsForced = true, IsKept = true, Began = LockUp, Ended = Open,
        });
        places.AddAwaited(player => situations.Awaits(player, _jail));
        _visit = situations.Add(new("visit to a cell", "_inJail") { Forbids = [EPossibility.EnterToInterior], Began = LockUp, Ended = Open });
    }

    /// <summary>Somebody is about to be put into the cell.</summary>
    public event Action<WorldPlayer>? Locking;

    public bool Holds(WorldPlayer player) => _situations.Has(player, _jail);

    /// <summary>Also of those who are away; 0 for the free.</summary>
    public double SecondsLeft(Records character) => Situations.SecondsLeft(character, _jail);

    /// <summary>Who of the staff has sent them there; none for those whom the police brought.</summary>
    public static EAdminLevel LevelOf(Records character) => character.Get<Sentences>().Last.Level;

    /// <param name="level">Of the staff.</param>
    public void Send(WorldPlayer player, float seconds, string adminNickname, string reason, EAdminLevel level = EAdminLevel.None)
    {
        if (player.Object is not null && float.IsFinite(seconds) && seconds > 0)
            Begin(player, _jail, MathF.Min(seconds, LongestSeconds), new(adminNickname, PlayerTextUtils.Sanitize(reason, LongestReason), Door: null, level));
    }

    /// <summary>For a picture. Nobody loses work by it, and whoever leaves is free.</summary>
    /// <param name="door">Where they come out.</param>
    public void Show(WorldPlayer player, float seconds, string host, string reason, Vector3 door)
    {
        if (!Holds(player))
            Begin(player, _visit, seconds, new(host, reason, door));
    }

    /// <summary>False for the free.</summary>
    public bool Release(WorldPlayer player)
    {
        var isHeld = Holds(player) || _situations.Has(player, _visit);
        _situations.End(player, _visit);
        _situations.End(player, _jail);
        return isHeld;
    }

    private void Begin(WorldPlayer player, Situation situation, float seconds, Sentence sentence)
    {
        player.State.Get<Sentences>().Last = sentence;
        _situations.Begin(player, situation, seconds);
    }

    /// <summary>It begins, or goes on, once they have loaded the city: then this is called again.</summary>
    private void LockUp(Person who)
    {
        if (who is not WorldPlayer { HasEntered: true } player)
            return;

        Locking?.Invoke(player);
        var (provider, sentence) = (player.Get<NetworkCommonProvider>(), player.State.Get<Sentences>().Last);
        var seconds = _situations.SecondsLeft(player, _jail) + _situations.SecondsLeft(player, _visit);
        provider.Server.Demorgan = new(true, _time.RealTime + seconds, sentence.Admin, sentence.Reason);
        if (Holds(player))
            player.Get<SyncDataFromServer>().Server.ConvoyData = new(EConvoyState.Arrested, EStartType.StartImmediately, default, default);
        if (provider.CurrentInterior.SceneName != Cell)
            _travels.EnterRoom(player, Cell, EDimensionType.Demorgan, sentence.Door ?? _travels.FindStreet(Steps));
        if (sentence.Door is null)
            _mate.Join(player);
    }

    private void Open(Person who)
    {
        if (who is not WorldPlayer player || Holds(player)) // the visit is over, the sentence isn't
            return;

        player.Get<NetworkCommonProvider>().Server.Demorgan = default;
        if (player.Get<SyncDataFromServer>().IsArrested)
            player.Get<SyncDataFromServer>().Server.ConvoyData = default;
        _travels.LeaveRoom(player);
    }

    private static string Cell => InteriorScenes.KeyOf(InteriorKind.Jail);

    private sealed class Sentences
    {
        public Sentence Last { get; set; } = new("", "", null);
    }

    private sealed record Sentence(string Admin, string Reason, Vector3? Door, EAdminLevel Level = EAdminLevel.None);
}
