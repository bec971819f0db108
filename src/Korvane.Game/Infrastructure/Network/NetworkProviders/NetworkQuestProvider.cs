using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Quest.Handler;
using Korvane.Game.Meta.Quest.Tree;
using Korvane.Game.UI.Map;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>How far a player is in the quests, and what the player asks about them. The server runs the stories.</summary>
public interface INetworkQuestProvider : INetworkProvider
{
    /// <summary>Every step that the server has begun, by its key.</summary>
    IReadOnlyDictionary<string, QuestNodeState> Nodes { get; }

    /// <summary>The step that counts now; empty for none.</summary>
    string ActiveNodeKey { get; }

    EQuestState GetQuestState(string questId);

    /// <summary>On the server only, by the id of the story.</summary>
    Dictionary<string, QuestTree> Trees { get; }

    /// <summary>A step has begun or is followed again.</summary>
    void ChangeNodeState(QuestNode node);

    /// <summary>Shows the player how a step stands.</summary>
    void ProjectNode(QuestNode node);

    /// <summary>A step has ended, before its listeners hear of it.</summary>
    void NotifyNodeSettled(QuestNode node);

    void ShowDisplayQuest(Quest root, IReadOnlyDictionary<string, EQuestState> children);
    void HideDisplayQuest(Quest root);
    void SetProgress(QuestNode node);
    void SetActiveNode(string nodeKey);
    void OpenStartQuestCar();
    void SendStartQuestSelectClothes(QuestClothesOption[] options, uint money);

    /// <summary>Something to wear, and the money that lies with it.</summary>
    event Action<QuestClothesOption[], uint>? SelectClothesReceived;

    void SelectClothes(QuestClothesOption[] options);

    /// <summary>Read <see cref="Nodes"/> and <see cref="ActiveNodeKey"/> again.</summary>
    event Action? QuestsChanged;

    void AddQuestGpsTarget(Vector3 position);
    void RemoveQuestGpsTarget();
    void ServerResolve();

    /// <summary>Asks for the way to where a step leads.</summary>
    void RequestGps(string nodeKey);

    void ResetQuest(string questId);
    void ResetAllQuests();
}

/// <inheritdoc cref="INetworkQuestProvider"/>
public sealed partial class NetworkQuestProvider : NetworkComponent, INetworkQuestProvider
{
    public readonly SyncDictionary<string, QuestNodeState> States = new();

    private MapSystem? _mapSystem; // null for others, and on a client without maps

    public event Action<QuestClothesOption[], uint>? SelectClothesReceived;
    public event Action? QuestsChanged;

    public IReadOnlyDictionary<string, QuestNodeState> Nodes => States;
    public Dictionary<string, QuestTree> Trees { get; } = [];

    [SyncVar(nameof(OnActiveNodeChanged))] public partial string ActiveNodeKey { get; private set; } = "";

    public void Construct(MapSystem mapSystem) => _mapSystem = mapSystem;

    public static QuestNodeState BuildNodeState(QuestNode node) =>
        new(node.State, node.Progress, (node.Quest.HandlerConfig as IProgressiveQuestConfig)?.TargetValue ?? 0);

    public EQuestState GetQuestState(string questId) => QuestStateResolver.Fold(Nodes, questId);

    [ServerOnly] public partial void ChangeNodeState(QuestNode node);
    [ServerOnly] public partial void ProjectNode(QuestNode node);
    [ServerOnly] public partial void NotifyNodeSettled(QuestNode node);
    [ServerOnly] public partial void ShowDisplayQuest(Quest root, IReadOnlyDictionary<string, EQuestState> children);
    [ServerOnly] public partial void HideDisplayQuest(Quest root);
    [ServerOnly] public partial void SetProgress(QuestNode node);
    [ServerOnly] public partial void SetActiveNode(string nodeKey);
    [ServerOnly] public partial void SendStartQuestSelectClothes(QuestClothesOption[] options, uint money);
    [ServerOnly] public partial void AddQuestGpsTarget(Vector3 position);
    [ServerOnly] public partial void RemoveQuestGpsTarget();
    [ServerOnly] public partial void ServerResolve();

    public void OpenStartQuestCar() => CmdOpenStartQuestCar();

    public void SelectClothes(QuestClothesOption[] options) => CmdSelectClothes(options);

    public void RequestGps(string nodeKey)
    {
        if (ClientActive())
            CmdRequestGps(nodeKey);
    }

    public void ResetQuest(string questId)
    {
        if (ClientActive())
            CmdResetQuest(questId);
    }

    public void ResetAllQuests()
    {
        if (ClientActive())
            CmdResetAllQuests();
    }

    protected override void OnStartLocalPlayer() => States.Changed += (_, _, _, _) => QuestsChanged?.Invoke();

    [Command] private partial void CmdOpenStartQuestCar();
    [Command] private partial void CmdSelectClothes(QuestClothesOption[] options);
    [Command] private partial void CmdRequestGps(string nodeKey);
    [Command] private partial void CmdResetQuest(string questId);
    [Command] private partial void CmdResetAllQuests();

    [TargetRpc] private void TargetSendStartQuestSelectClothes(QuestClothesOption[] options, uint money) => SelectClothesReceived?.Invoke(options, money);
    [TargetRpc] private void TargetAddQuestGpsTarget(Vector3 position) => _mapSystem?.AddTaskPath(position);
    [TargetRpc] private void TargetRemoveQuestGpsTarget() => _mapSystem?.RemoveTaskPath();

    private void OnActiveNodeChanged(string old, string key) => QuestsChanged?.Invoke();
}
