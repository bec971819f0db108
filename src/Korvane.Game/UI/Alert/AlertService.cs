using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Messaging;
using Quillon.Scopes;

namespace Korvane.Game.UI.Alert;

/// <summary>Turns the server's word for an announcement into its panel. Unknown ones are left out.</summary>
public sealed class AlertService : IScopeStart, IDisposable
{
    private readonly AlertViewProvider _viewProvider;
    private readonly ISubscriber<AlertMessage> _messages;
    private AlertServiceConfig _config = new();
    private IDisposable? _subscription;

    public AlertService(IViewService views, ISubscriber<AlertMessage> messages, IConfigService configs)
    {
        (_viewProvider, _messages) = (views.GetViewProvider<AlertViewProvider>(), messages);
        configs.GetOnGameScopeLoaded<AlertServiceConfig>(config => _config = config);
    }

    public void OnScopeStart() => _subscription = _messages.Subscribe(OnAlertReceived);

    public void Dispose() => _subscription?.Dispose();

    private void OnAlertReceived(AlertMessage message)
    {
        if (_config.Prefabs.FirstOrDefault(alert => alert.Reference.Id == message.AlertId) is { } found)
            _viewProvider.View?.Show(found.Prefab);
    }
}
