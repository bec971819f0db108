using Korvane.Game.Meta.NPC;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;

namespace Korvane.LocalWorld.People;

/// <summary>Those who stand there and do business. The features answer the actions behind their lines.</summary>
public sealed class Hosts
{
    private readonly Dictionary<Type, Func<WorldPlayer, BaseNpcActionAsset, NetworkNpc, Task<Refusal?>>> _answers = [];

    /// <summary>Distance, possibilities and the condition of the talk have been checked.</summary>
    public void Answer<TAction>(Func<WorldPlayer, TAction, NetworkNpc, Task<Refusal?>> act) where TAction : BaseNpcActionAsset =>
        _answers.Add(typeof(TAction), (player, action, npc) => act(player, (TAction)action, npc));
}
