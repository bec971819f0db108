using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.DeepLink;

/// <summary>Takes the link that the program was started with, and those that reach it later. Others are ignored.</summary>
public sealed class DeepLinkService(SpectateIntentHolder intents, Application app) : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        app.LinkOpened += Handle;
        Handle(app.StartLink);
    }

    public void Dispose() => app.LinkOpened -= Handle;

    private void Handle(string? url)
    {
        if (DeepLinkParser.TryParseSpectate(url, out var intent))
            intents.Publish(intent);
    }
}
