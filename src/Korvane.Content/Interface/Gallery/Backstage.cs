/*
 * Stands in for three services that screens expect, so that they can run without the game's
 * start-up. Factory creates views with their parameterless constructors, Texts passes calls on to
 * the engine's texts, and Curtain reports that it is down and finishes at once. Members that have
 * no answer here throw NotSupportedException, while those that can be ignored do nothing.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Localization;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>The little that screens need of the game's start-up, for a gallery that has none.</summary>
internal static class Backstage
{
    /// <summary>Makes views from their classes, a frame after they were asked for.</summary>
    public sealed class Factory(Host host) : IFactory
    {
        /// <summary>
        /// The reference is ignored: the type T alone decides what is made, and it needs a public
        /// parameterless constructor.
        /// </summary>
        public async Task<T?> InstantiateAsync<T>(AssetReference reference, GameObject? parent) where T : class
        {
            await host.Tasks.NextFrame();
            var view = Activator.CreateInstance<T>();
            // Checked after the wait, because the parent may have been destroyed during that
            // frame. The view is then returned without being attached. With a living parent, T
            // must be a Component.
            if (parent is { IsDestroyed: false })
                parent.Add((view as Component)!.Object);
            return view;
        }

        /// <summary>
        /// Nothing is injected, so a view made here has to manage without services.
        /// </summary>
        public Task<T?> InstantiateAndInjectAsync<T>(AssetReference reference, GameObject? parent) where T : class =>
            InstantiateAsync<T>(reference, parent);

        public void ReleaseInstance(GameObject? instance) => instance?.Destroy();
        public T InstantiateAndInject<T>(T component, GameObject? parent) where T : Component => throw new NotSupportedException();
        public T Resolve<T>() where T : notnull => throw new NotSupportedException();
        public void TryResolve<T>(out T? service) where T : class => service = null;
        public void InjectGameObject(GameObject tree) { }
        public void InjectObject(object target) { }
    }

    public sealed class Texts(Quillon.Localization.Texts texts) : ILocalizationController
    {
        /// <summary>
        /// Handlers go straight to the engine's event, so removing one here removes it there.
        /// </summary>
        public event Action? LanguageSwitched { add => texts.Changed += value; remove => texts.Changed -= value; }

        public bool IsInitialized => true;

        public Task InitializeAsync() => Task.CompletedTask;
        /// <summary>
        /// Needs a language to have been selected, since Current is taken as not null.
        /// </summary>
        public CultureInfo GetCurrentCultureInfo() => texts.Current!.Culture;
        public string GetFormattedLocalizedString(string key, params object[] arguments) => texts.Fill(texts.Get(key), arguments);
        public string GetLocalizedStringOrDefault(string key, string defaultText, params object[] arguments) => throw new NotSupportedException();
        public string[] GetLocalizedParams(Parameter[]? parameters) => throw new NotSupportedException();
        public string GetLocalizedString(string key, Parameter[]? parameters) => throw new NotSupportedException();
        public string GetLocalizedString(string key, string[]? parameters) => throw new NotSupportedException();
    }

    /// <summary>One that never falls.</summary>
    public sealed class Curtain : ICurtainService
    {
        /// <summary>
        /// Subscribers are dropped, which loses nothing because this curtain never hides.
        /// </summary>
        public event Action? Hidden { add { } remove { } }

        public bool IsShown => false;
        public Picture? Background => null;

        public void Show(bool isBrief) { }
        public void Hide() { }
        public Task ShowAsync(bool isBrief) => Task.CompletedTask;
        public Task HideAsync() => Task.CompletedTask;
        public void ReportProgress(float progress) { }
        public void ReportProgressPoint(float target, float duration) { }
    }
}
