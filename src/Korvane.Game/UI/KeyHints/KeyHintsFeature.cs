using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.UI.KeyHints;

/// <summary>The keys that a newcomer hasn't tried yet.</summary>
public sealed class KeyHintsFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<KeyHintsPresenter>();
}
