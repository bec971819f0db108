using System.Numerics;
using Korvane.Content.NPC;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.NPC;

/// <summary>Those who stand there and do business. The features answer the actions behind their lines.</summary>
public sealed class Hosts(NetworkServer server, Situations situations, Chronicle chronicle, Travels travels, CitySurvey city,
    ConsoleWords words, FrameTasks tasks)
    : INetworkNpcInteractionProviderCommands, INetworkNpcInteractionProviderRequests, INetworkNpcRequests, IScopeStart
{
    private const float Reach = 4, Before = 1.6f; // metres
    private const string Counter = "counter"; // where all clerks are

    private readonly Dictionary<Type, Func<WorldPlayer, BaseNpcActionAsset, NetworkNpc, Task<Refusal?>>> _answers = [];
    private readonly Dictionary<uint, NetworkNpc> _standing = [];
    private readonly Dictionary<string, Func<WorldPlayer, bool>> _beginnings = [];
    private readonly Dictionary<NetworkNpc, string> _guests = []; // with the name of where they are
    private readonly Dictionary<string, (uint Person, string DialogId, Func<WorldPlayer, bool> When)> _hostesses = []; // by the same name
    private Table _table = new([]);

    public void OnScopeStart()
    {
        tasks.Detach(PlaceAsync());
        Answer<ShowWayActionAsset>(async (player, way, _) =>
        {
            player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath((await city.GetPlanAsync()).ArrivalAt(way.Place));
            return null;
        });
        Answer<ListenActionAsset>((player, _, npc) =>
        {
            player.State.Get<SpokenTo>().Unheard.Remove(player.Visit<Heard>().Last!.Value.Talk.IdRef.Id);
            chronicle.Tell(new(player.Holder, Verb.Answered, $"person {npc.Id}", At: _guests.GetValueOrDefault(npc, "")));
            return Task.FromResult<Refusal?>(null);
        });
        words.Add("meet", "meet 1: takes you before the person of that number", call =>
        {
            var id = (uint)call.Whole(0);
            var place = PlaceBefore(id) ?? throw new ConsoleException("Nobody has that number");
            travels.Send(call.Player, place + Vector3.UnitY * Travels.AboveKerb, yaw: _standing[id].Transform.Euler.Y + 180);
        });
    }

    /// <summary>Once, by the feature that the action belongs to. Distance, possibilities and the condition of the talk have been checked.</summary>
    public void Answer<TAction>(Func<WorldPlayer, TAction, NetworkNpc, Task<Refusal?>> act) where TAction : BaseNpcActionAsset =>
        _answers.Add(typeof(TAction), (player, action, npc) => act(player, (TAction)action, npc));

    /// <summary>
    /// Whoever comes up to the person hears this talk of a <see cref="HostTalk"/> instead of the usual lines, as long as that is true of them.
    /// </summary>
    public void Begin(string dialogId, Func<WorldPlayer, bool> when) => _beginnings.Add(dialogId, when);

    /// <summary>Whoever speaks to somebody else there hears her first, as long as that is true of them.</summary>
    /// <param name="at">As for <see cref="Seat"/>.</param>
    public void GiveFirstWord(string at, uint npcId, string dialogId, Func<WorldPlayer, bool> when) => _hostesses.Add(at, (npcId, dialogId, when));

    /// <summary>They have spoken to each other before.</summary>
    public static bool Knows(uint id, WorldPlayer player) => player.State.Get<SpokenTo>().People.Contains(id);

    /// <summary>They were called for this talk, and have closed it before the answer with a <see cref="ListenActionAsset"/>.</summary>
    public static bool HasMissed(string dialogId, WorldPlayer player) => player.State.Get<SpokenTo>().Unheard.Contains(dialogId);

    public NetworkNpc? Find(uint id) => _standing.GetValueOrDefault(id);

    /// <summary>Where one stands who talks to them.</summary>
    public Vector3? PlaceBefore(uint id) => Find(id)?.Transform is { } host ? host.Position + host.Forward * Before : null;

    /// <summary>For a while one of them sits somewhere else as well, where nobody sees both places.</summary>
    /// <param name="at">Stands in the facts that somebody has talked to them and answered them there.</param>
    public NetworkNpc Seat(uint id, string at, Vector3 position, Quaternion rotation)
    {
        _table.TryGetNpc(id, out var host);
        return Invite(host! with { SkinId = HostTable.SeatedSkinOf((int)id) }, at, position, rotation);
    }

    /// <summary>Somebody else does the same business behind a counter, while they stand at the door.</summary>
    public NetworkNpc PutClerk(uint id, (Vector3 Position, float Yaw) place)
    {
        _table.TryGetNpc(id, out var host);
        return Invite(host! with { SkinId = HostTable.ClerkSkinOf((int)id), NameLocalizeKey = $"_clerk{id}" }, Counter, place.Position, Rotations.FromEuler(0, place.Yaw, 0));
    }

    public void Dismiss(NetworkNpc guest)
    {
        _guests.Remove(guest);
        guest.Object.Destroy();
    }

    /// <summary>Lets one of them speak, wherever the player is; in the middle of a talk it goes on with this.</summary>
    public void Call(WorldPlayer player, uint npcId, string dialogId)
    {
        if (!_table.TryGetNpc(npcId, out var npc) || npc.Dialogs.FirstOrDefault(talk => talk.Dialog.IdRef.Id == dialogId) is not { } called)
            return;

        player.State.Get<SpokenTo>().Unheard.Add(dialogId);
        if (player.Object is null)
            return;

        player.Visit<Heard>().Last = (npcId, called.Dialog, IsCall: true);
        player.Get<NetworkNpcInteractionProvider>().Server.TargetSendRemoteDialog(npcId, dialogId, npc.NameLocalizeKey);
    }

    /// <summary>Always answered; nothing to say is an empty id.</summary>
    public void CmdRequestDialog(NetworkNpcInteractionProvider provider, uint npcId, ClientConnection sender)
    {
        var player = sender.Player();
        var isAllowed = player.Answer(Check(player, npcId)) == Game.Core.Money.EResult.Success;
        var at = isAllowed ? _guests.GetValueOrDefault(Nearest(player, npcId)!, "") : "";
        var dialog = isAllowed ? DialogFor(player, npcId, isClerk: at == Counter) : null;
        var isInterrupted = _hostesses.TryGetValue(at, out var hostess) && hostess.Person != npcId && hostess.When(player);
        provider.Server.TargetRequestDialog(isInterrupted ? "" : dialog?.IdRef.Id ?? "");
        if (dialog is null)
            return;

        if (isInterrupted)
            Call(player, npcId = hostess.Person, hostess.DialogId);
        else
            player.Visit<Heard>().Last = (npcId, dialog, IsCall: false);
        if (at == Counter)
            return;

        player.State.Get<SpokenTo>().People.Add(npcId);
        chronicle.Tell(new(player.Holder, Verb.TalkedTo, $"person {npcId}", At: at)); // last, since whoever hears of it may call
    }

    public void CmdRequestAction(NetworkNpcInteractionProvider provider, uint npcId, string actionId, ClientConnection sender)
    {
        var player = sender.Player();
        if (player.Visit<Heard>().Last is not { } heard || heard.Person != npcId || !IsOffered(heard.Talk.Dialog, actionId)
            || !_table.TryGetActionAsset(npcId, actionId, out var action)
            || player.Answer(heard.IsCall ? situations.Check(player, EPossibility.NpcInteraction) : Check(player, npcId)) != Game.Core.Money.EResult.Success)
            return;

        if (_answers.TryGetValue(action.GetType(), out var act))
            tasks.Detach(ActAsync());
        else
            Log.Warning($"Nobody answers {action.GetType().Name}, which person {npcId} offers");

        async Task ActAsync() => player.Answer(await act(player, action, Nearest(player, npcId)!));
    }

    public void SendRemoteDialog(NetworkNpcInteractionProvider provider, uint npcId, string dialogId, string nameKey) =>
        provider.Server.TargetSendRemoteDialog(npcId, dialogId, nameKey);

    public void SetData(NetworkNpc npc, uint id, string nameLocalizeKey, string skinId) =>
        (npc.Server.Id, npc.Server.NameLocalizeKey, npc.Server.SkinId) = (id, nameLocalizeKey, skinId);

    public void SetDimension(NetworkNpc npc, EDimensionType dimension, uint id) => npc.Dimension = dimension;

    private async Task PlaceAsync()
    {
        _table = HostTable.Create(await city.GetPlanAsync());
        foreach (var host in _table.NpcConfigs.Where(static host => !host.IsRemoted))
        {
            _standing.Add(host.Id, Place(host, host.Point.Position, host.Point.Rotation));
        }
    }

    private NetworkNpc Place(NpcConfig host, Vector3 position, Quaternion rotation) => server.Spawn((uint)NetworkedKind.NumberOf<NetworkNpc>(), built =>
    {
        built.Object.Transform.SetPose(position, rotation);
        SetData(built.Object.Get<NetworkNpc>(), host.Id, host.NameLocalizeKey, host.SkinId);
    }).Object.Get<NetworkNpc>();

    private NetworkNpc Invite(NpcConfig host, string at, Vector3 position, Quaternion rotation)
    {
        var guest = Place(host, position, rotation);
        _guests.Add(guest, at);
        return guest;
    }

    /// <summary>Where the player would meet them; null for a number that nobody has.</summary>
    public NetworkNpc? Nearest(WorldPlayer player, uint npcId) => _guests.Keys.Concat(_standing.Values).Where(npc => npc.Id == npcId)
        .MinBy(npc => Vector3.DistanceSquared(npc.Transform.Position, player.Position));

    private Refusal? Check(WorldPlayer player, uint npcId) => Nearest(player, npcId) is not { } npc ? new("_tooFarAway")
        : player.CheckReach(npc.Transform.Position, Reach) ?? situations.Check(player, EPossibility.NpcInteraction);

    private NpcDialogConfig? DialogFor(WorldPlayer player, uint npcId, bool isClerk)
    {
        if (!_table.TryGetNpc(npcId, out var npc))
            return null;

        var body = player.Get<IPlayer>();
        var talk = npc.Dialogs.FirstOrDefault(talk => (talk.ConditionAsset?.GetCondition().IsAvailable(body) ?? true)
            && (_beginnings.TryGetValue(talk.Dialog.IdRef.Id, out var when) ? !isClerk && when(player) : talk.ConditionAsset is not null || talk == npc.Dialogs[^1]))?.Dialog;
        return isClerk && talk is not null ? HostTable.AtCounter(talk) : talk;
    }

    private static bool IsOffered(DialogPart dialog, string actionId) => dialog.Answers.Any(answer =>
        answer.AnswerId == actionId || (answer.ChildDialog is { } next && IsOffered(next, actionId)));

    private sealed class SpokenTo
    {
        public HashSet<uint> People { get; set; } = [];
        public HashSet<string> Unheard { get; set; } = []; // talks
    }

    /// <summary>What one of them said last to a player, who may choose among its answers.</summary>
    private sealed class Heard
    {
        public (uint Person, NpcDialogConfig Talk, bool IsCall)? Last { get; set; }
    }
}
