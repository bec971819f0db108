using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.RadialMenu;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>What the handlers of all rings work with. They get it once all services stand, since features open rings too.</summary>
public sealed record RingTools(RadialMenuService Menus, IRadialMenuPresenter Presenter, IFactory Factory, INotificationService Notices)
{
    /// <summary>Lets a feature answer. One that nobody has registered is the fault of this game, so the player reads that it can't be done.</summary>
    public void Ask<TService>(Action<TService> answer) where TService : class
    {
        Factory.TryResolve<TService>(out var service);
        if (service is not null)
        {
            answer(service);
            return;
        }

        Log.Error($"The ring asks for {typeof(TService).Name}, which no feature has registered");
        Notices.AddNotification(new NotificationData(ENotificationType.Warning, "_ringNotYet", isLocalized: true));
    }
}
