using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Game.UI.ViewService;

/// <summary>Makes the one provider of each class, and gives it its line from the scope's list as soon as that is there.</summary>
public sealed class ViewProviderFactory
{
    private readonly Dictionary<Type, IViewProvider> _providersMap = [];
    private readonly IInputService _inputService;
    private readonly IViewCacheFactory _viewCacheFactory;
    private ViewProviderFactoryConfig? _config; // null until the configuration of the scope has arrived
    private ViewContext _context = null!; // both are set by Initialize, before the first provider is asked for
    private Action<IViewProvider> _created = null!;

    public ViewProviderFactory(IConfigService configService, IInputService inputService, IViewCacheFactory viewCacheFactory,
        EScope configScope)
    {
        (_inputService, _viewCacheFactory) = (inputService, viewCacheFactory);
        configService.GetOnScopeLoaded<ViewProviderFactoryConfig>(configScope, SetProvidersConfigs);
    }

    /// <param name="onCreated">Hears of each provider before anybody else does.</param>
    public void Initialize(IViewService viewService, Action<IViewProvider> onCreated) =>
        (_context, _created) = (new ViewContext(viewService, _viewCacheFactory, _inputService), onCreated);

    public T GetOrCreate<T>() where T : class, IViewProvider => (T)GetOrCreate(typeof(T));

    public IViewProvider GetOrCreate(Type type)
    {
        if (_providersMap.TryGetValue(type, out var known))
            return known;

        var provider = (IViewProvider)Activator.CreateInstance(type)!;
        provider.Attach(_context);
        if (_config is not null)
            provider.SetConfig(_config.GetConfig(type));
        _created(provider);
        return _providersMap[type] = provider;
    }

    private void SetProvidersConfigs(ViewProviderFactoryConfig config)
    {
        _config = config;
        foreach (var (type, provider) in _providersMap.ToArray()) // a screen that opens now may ask for others
        {
            try
            {
                provider.SetConfig(config.GetConfig(type));
            }
            catch (Exception e)
            {
                Log.Error($"{type.Name} can't open", e); // the others can
            }
        }
    }
}
