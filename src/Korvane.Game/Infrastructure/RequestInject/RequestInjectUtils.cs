namespace Korvane.Game.Infrastructure.RequestInject;

/// <summary>For what no container has built: gives it the services of the newest scope, before the call returns.</summary>
public static class RequestInjectUtils
{
    public static void RequestInject(GameObject tree) => Host.Current.Scopes.Inject(tree);

    public static void RequestInject(object target) => Host.Current.Scopes.Inject(target);
}
