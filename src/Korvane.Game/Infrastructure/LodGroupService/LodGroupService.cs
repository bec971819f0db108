using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.LodGroupService;

/// <summary>Parts with three levels of detail each become one object that changes as a whole.</summary>
public sealed class LodGroupService(ProjectConfig<LodGroupConfig> config)
{
    private const int Levels = 3;

    public void CombineLodGroups(LodGroup combined, IReadOnlyList<LodGroupRenderData> parts, LodGroupData data)
    {
        combined.Levels = [.. Enumerable.Range(0, Levels).Select(level => new LodLevel(
            data.Transitions[level], [.. parts.SelectMany(part => part.Renderers[level].Renderers)]))];
        combined.Size = data.ObjectSize;
    }

    /// <summary>Replaces all groups below an object by one. They stay when one of them has another number of levels.</summary>
    public void CombineLodGroups(Transform target)
    {
        var groups = target.Object.FindAllInChildren<LodGroup>();
        if (groups.Exists(static group => group.Levels.Length != Levels))
        {
            Log.Error("TryCombineRenderers: lods.Length != lodsAmount");
            Log.Error("CombineLodGroups: failed to combine renderers");
            return;
        }

        var parts = groups.ConvertAll(static group => GetData([group]));
        groups.ForEach(static group => group.Destroy());
        CombineLodGroups(target.Object.Add<LodGroup>(), parts, config.Value.Data);
    }

    public static LodGroupRenderData GetData(IReadOnlyList<LodGroup> groups, int lodsAmount = Levels) =>
        new([.. Enumerable.Range(0, Levels).Select(level => new RendererArray(
            level < lodsAmount ? [.. groups.SelectMany(group => group.Levels[level].Renderers)] : []))]);

    /// <summary>The same levels with only the renderers whose object has the word in its name, whatever the case.</summary>
    public static LodLevel[] GetLodsByName(LodGroup group, string keyWord) => Array.ConvertAll(group.Levels, level =>
        level with
        {
            Renderers = Array.FindAll(level.Renderers,
                renderer => renderer.Object.Name.Contains(keyWord, StringComparison.OrdinalIgnoreCase)),
        });

    /// <summary>The group that they come from keeps them too.</summary>
    public static LodGroup TakeOutLODGroupByName(LodGroup from, Transform to, string keyWord) =>
        to.Object.Add(new LodGroup { Levels = GetLodsByName(from, keyWord) });
}
