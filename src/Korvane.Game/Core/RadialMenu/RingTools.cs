using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.RadialMenu;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>What the handlers of all rings work with. They get it once all services stand, since features open rings too.</summary>
public sealed record RingTools(RadialMenuService Menus, IRadialMenuPresenter Presenter, IFactory Factory, INotificationService Notices)
{
    /// <summary>Lets a feature answer. One that this game doesn't have says so.</summary>
    public void Ask<TService>(Action<TService> answer) where TService : class
    {
        Factory.TryResolve<TService>(out var service);
        if (service is not null)
            answer(service);
        else
            Notices.AddNotification(new NotificationData(ENotificationType.Warning, "_ringNotYet", isLocalized: true));
    }
}
