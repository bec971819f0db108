/*
 * Passes story cheats on to the server through the network parts of the local player. Each part is
 * looked up at the moment of the call, and a missing player or part turns the call into nothing.
 * The quest list is read from the nodes the player holds: their keys are reduced to root ids,
 * empty ones dropped and repeats folded, so two nodes of one story give one entry.
 */
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Quest.Tree;
using Korvane.Game.Meta.Skills;

namespace Korvane.Game.Meta.AdminPanel.Cheats;

/// <summary>Where developers stand in life: faction, quests, papers and skills. The server decides about all of it.</summary>
public sealed class StoryCheats(ILocalPlayerProvider players)
{
    private INetworkFractionProvider? Faction => players.Player?.NetworkProviders.Get<INetworkFractionProvider>();
    private INetworkQuestProvider? Quests => players.Player?.NetworkProviders.Get<INetworkQuestProvider>();
    private INetworkCommonProvider? Common => players.Player?.NetworkProviders.Get<INetworkCommonProvider>();
    /// <summary>
    /// Unlike the other three, this one is found on the player's object and not among its network
    /// providers.
    /// </summary>
    private VehicleSpawnRequestProvider? Papers => players.Player?.Transform.Object.Find<VehicleSpawnRequestProvider>();

    public void Join(EFraction faction) => Faction?.AddTestFraction(faction);

    public void ChangeRank(int by) => Faction?.ChangeOwnRank(by);

    public void GoToBase() => Faction?.ReturnToSpawn();

    public void ToggleWorkDay() => Faction?.ToggleWorkDay();

    /// <summary>Of whole stories, in the order in which they began.</summary>
    public IReadOnlyList<string> GetActiveQuestIds() =>
        [.. (Quests?.Nodes.Keys ?? []).Select(QuestNodeKey.GetRootId).Where(static id => id.Length > 0).Distinct()];

    public void ResetQuest(string id)
    {
        // A blank id is dropped here and sends no request.
        if (!string.IsNullOrWhiteSpace(id))
            Quests?.ResetQuest(id);
    }

    public void ResetAllQuests() => Quests?.ResetAllQuests();

    public void AddLicense(ELicense license) => Papers?.CmdAddLicense(license);

    public void RemoveLicense(ELicense license) => Papers?.CmdRemoveLicense(license);

    /// <summary>
    /// The caller names the character, though the request travels through the local player's own
    /// provider.
    /// </summary>
    public void SetSkillLevel(uint character, ESkillType skill, int level) => Common?.SetPlayerSkillLevel(character, skill, level);

    public void SetSkillProgress(uint character, ESkillType skill, long progress) => Common?.SetPlayerSkillProgress(character, skill, progress);
}
