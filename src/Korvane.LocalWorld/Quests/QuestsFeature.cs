/*
 * Registers QuestKeeper with the container, together with the services around the first story, of
 * which LostProperty and Supper take the keeper through their constructors.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Quests;

/// <summary>Stories, and what belongs to the first one.</summary>
public sealed class QuestsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<QuestKeeper>();
        builder.RegisterService<FirstDay>();
        builder.RegisterService<LostProperty>();
        builder.RegisterService<Supper>();
        builder.RegisterService<UnclesCar>();
    }
}
