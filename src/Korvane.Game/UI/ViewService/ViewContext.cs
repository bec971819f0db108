using Korvane.Game.Infrastructure.Input;

namespace Korvane.Game.UI.ViewService;

/// <summary>What providers of one scope work with.</summary>
public sealed record ViewContext(IViewService Views, IViewCacheFactory Cache, IInputService Input);
