/*
 * Connects the gesture service with the view in which a player browses, searches and plays
 * gestures. The service asks for the screen to open; Attach then wires the view's events, fills in
 * the categories and selects the favourites. Categories and search results both end in Show, which
 * adds the gestures to the view. Subscriptions to the service last as long as the scope, those to
 * the view from Attach to Detach.
 */
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using static Korvane.Game.Constants.AnimationPlaying;

namespace Korvane.Game.UI.AnimationPlaying;

/// <summary>Lets the player choose a gesture.</summary>
public sealed class AnimationPlayingViewPresenter(AnimationPlayingService service, IViewService views)
    : Presenter<AnimationPlayingView>(views.GetViewProvider<AnimationPlayingViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.ViewOpenRequested += Screen.Show;
    }

    public override void Dispose()
    {
        // Unhooked before the base is disposed, so the service can't ask this presenter's screen
        // to open afterwards.
        service.ViewOpenRequested -= Screen.Show;
        base.Dispose();
    }

    protected override void Attach(AnimationPlayingView view)
    {
        view.CloseButtonClicked += Screen.Hide;
        view.CategoryButtonClicked += ShowCategory;
        view.AnimationsButtonClicked += Play;
        view.SearchStarted += Search;
        view.FavoriteAdded += service.AddToFavorites;
        view.FavoriteRemoved += service.DeleteFromFavorites;
        view.MoveUpButtonClicked += service.FavoriteMoveUp;
        view.MoveDownButtonClicked += service.FavoriteMoveDown;
        foreach (var category in service.GetAllCategories())
            view.AddCategory(category.CategoryId, category.CategoryNameLocalizeKey);
        // Stays last: the handlers are attached and the categories added by now, so whatever the
        // selection raises finds ShowCategory listening.
        view.SelectCategory(FavoritesCategoryId);
    }

    protected override void Detach(AnimationPlayingView view)
    {
        // Mirrors Attach line by line; a handler added there needs its removal here, or a view
        // attached twice would call it twice.
        view.CloseButtonClicked -= Screen.Hide;
        view.CategoryButtonClicked -= ShowCategory;
        view.AnimationsButtonClicked -= Play;
        view.SearchStarted -= Search;
        view.FavoriteAdded -= service.AddToFavorites;
        view.FavoriteRemoved -= service.DeleteFromFavorites;
        view.MoveUpButtonClicked -= service.FavoriteMoveUp;
        view.MoveDownButtonClicked -= service.FavoriteMoveDown;
    }

    /// <summary>
    /// An id that the service doesn't know is treated like an empty category and leads to
    /// ShowNothing.
    /// </summary>
    private void ShowCategory(string id) => Show(service.TryGetCategory(id, out var category) ? category.Animations : []);

    private void Search(string text) => Show(service.FindAnimations(text));

    /// <summary>
    /// Called from handlers that are attached only while there is a view, which is why View is
    /// taken as not null.
    /// </summary>
    private void Show(IReadOnlyList<AnimationInfo> animations)
    {
        if (animations.Count == 0)
            View!.ShowNothing();
        foreach (var animation in animations)
            View!.AddAnimation(animation.Id, animation.LocalizeKey, service.IsFavorite(animation.Id));
    }

    private void Play(string id)
    {
        service.PlayAnimation(id);
        Screen.Hide();
    }
}
