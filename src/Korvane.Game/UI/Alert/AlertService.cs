/*
 * Listens for alert messages from the start of the scope until it is disposed, finds the template
 * with the message's id in the config and hands it to the alert view, which does the queueing.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Messaging;
using Quillon.Scopes;

namespace Korvane.Game.UI.Alert;

/// <summary>Turns the server's word for an announcement into its panel. Unknown ones are left out.</summary>
public sealed class AlertService(IViewService views, ISubscriber<AlertMessage> messages, GameConfig<AlertServiceConfig> config)
    : IScopeStart, IDisposable
{
    private readonly AlertViewProvider _viewProvider = views.GetViewProvider<AlertViewProvider>();
    private IDisposable? _subscription;

    public void OnScopeStart() => _subscription = messages.Subscribe(OnAlertReceived);

    public void Dispose() => _subscription?.Dispose();

    private void OnAlertReceived(AlertMessage message)
    {
        // Ids are compared exactly and the first match wins; without a match, or without a view,
        // the message has no effect.
        if (config.Value.Prefabs.FirstOrDefault(alert => alert.Reference.Id == message.AlertId) is { } found)
            _viewProvider.View?.Show(found.Prefab);
    }
}
