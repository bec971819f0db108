using Autofac;
using Autofac.Builder;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>How services are registered, besides the platform's RegisterService for an entry point that lives as long as the scope.</summary>
public static class RegistrationExtensions
{
    /// <summary>Built when somebody asks for it; known by its class only. Add .As&lt;T&gt;() for more.</summary>
    public static IRegistrationBuilder<object, ConcreteReflectionActivatorData, SingleRegistrationStyle> RegisterScoped<T>(
        this ContainerBuilder builder) where T : notnull =>
        builder.RegisterClass<T>().InstancePerLifetimeScope();

    /// <summary>Built with each scope that knows it, started and updated; known by its class and its interfaces.</summary>
    public static IRegistrationBuilder<object, ConcreteReflectionActivatorData, SingleRegistrationStyle> RegisterScopedService<T>(
        this ContainerBuilder builder) where T : notnull =>
        builder.RegisterClass<T>().AsImplementedInterfaces().InstancePerLifetimeScope().EntryPoint();

    /// <summary>What menu and game each have of their own: their screens and notices.</summary>
    public static void RegisterViews(this ContainerBuilder builder, EScope scope)
    {
        builder.RegisterService<ViewCacheFactory>();
        builder.RegisterScoped<ViewProviderFactory>().WithParameter(TypedParameter.From(scope));
        builder.RegisterService<ViewService>();
        builder.RegisterBroker<NotificationMessage>();
        builder.RegisterService<NotificationPresenter>();
        if (scope == EScope.Game)
            builder.RegisterService<GameNotificationService>().WithParameter(TypedParameter.From(scope));
        else
            builder.RegisterService<NotificationService>().WithParameter(TypedParameter.From(scope));
        builder.RegisterService<ColorPickerService>();
        builder.RegisterService<LoaderNotice>();
    }

    /// <summary>What rooms in which people change their looks have to say, in the menu and in the city.</summary>
    public static void RegisterCustomizationBrokers(this ContainerBuilder builder)
    {
        builder.RegisterBroker<ResetShopMessage>();
        builder.RegisterBroker<ChangeGenderShopMessage>();
        builder.RegisterBroker<ChangeSkinColorMessage>();
        builder.RegisterBroker<VariantShopMessage>();
        builder.RegisterBroker<ChangeColorMessage>();
        builder.RegisterBroker<ChangeColorSelectorMessage>();
        builder.RegisterBroker<CategoryShopMessage>();
        builder.RegisterBroker<RotateCharacterMessage>();
    }
}
