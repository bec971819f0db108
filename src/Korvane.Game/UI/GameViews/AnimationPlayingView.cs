/*
 * Shows categories beside the animations of the chosen one and turns presses into events.
 * SelectCategory and Search empty the list and raise an event; its handler has to fill the list
 * through AddAnimation or ShowNothing. Both of these read _currentCategory, so it must be set
 * before they run. An empty id means that no category is chosen, as during a search and after
 * Deactivate.
 */
using Korvane.Game.UI.AnimationPlaying;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using static Korvane.Game.Constants.AnimationPlaying;

namespace Korvane.Game.UI.GameViews;

/// <summary>All gestures by their kinds, with those liked best and those done last, and a search.</summary>
public sealed class AnimationPlayingView : BaseView
{
    private readonly Column _categoriesContent = new(gap: 2);
    private readonly Column _animationsContent = new();
    private readonly SearchField _searchInputField;
    private readonly Dictionary<string, Button> _categories = [];
    private string _currentCategory = "";

    public AnimationPlayingView()
    {
        (FreesCursor, KeepsCamera) = (true, true);
        _searchInputField = new SearchField("_emoteSearch", Search);
        Content = new Window("_emoteTitle", () => CloseButtonClicked?.Invoke(), beside: _searchInputField, shade: 0)
        {
            new Row(gap: 20, items: Align.Stretch)
            {
                _categoriesContent.Sized(180),
                new ScrollView { _animationsContent }.Growing(),
            }.Sized(height: 330),
        }.Sized(620);
        Add(Content);
        AddCategory(FavoritesCategoryId, "_emoteFavorites");
        AddCategory(HistoryCategoryId, "_emoteHistory");
    }

    public event Action? CloseButtonClicked;
    public event Action<string>? CategoryButtonClicked;
    public event Action<string>? AnimationsButtonClicked;
    public event Action<string>? SearchStarted;
    public event Action<string>? FavoriteAdded;
    public event Action<string>? FavoriteRemoved;
    public event Action<string>? MoveUpButtonClicked;
    public event Action<string>? MoveDownButtonClicked;

    /// <summary>A known one stays as it is.</summary>
    public void AddCategory(string id, string nameKey)
    {
        if (_categories.ContainsKey(id))
            return;

        _categories[id] = new Button(nameKey, () => SelectCategory(id), tone: Tone.Quiet) { Justify = Justify.Start };
        _categoriesContent.Add(_categories[id]);
    }

    public void AddAnimation(string id, string nameKey, bool isFavorite)
    {
        // Whether the button can be moved is settled here, from the category chosen now, and does
        // not follow a later change.
        var button = new AnimationButton(id, nameKey, isFavorite, canMove: _currentCategory == FavoritesCategoryId);
        button.Clicked += _ => AnimationsButtonClicked?.Invoke(id);
        button.FavoriteClicked += ToggleFavorite;
        button.MoveUpClicked += moved => Move(moved, -1, MoveUpButtonClicked);
        button.MoveDownClicked += moved => Move(moved, 1, MoveDownButtonClicked);
        _animationsContent.Add(button);
    }

    /// <summary>Says what would be there.</summary>
    public void ShowNothing() => _animationsContent.Add(_currentCategory == FavoritesCategoryId
        ? new EmptyNote(MaterialIconKind.StarOutline, "_emoteNoFavorites")
        : new EmptyNote(MaterialIconKind.HandWaveOutline, "_emoteNothing"));

    public void SelectCategory(string id)
    {
        // Choosing the current category again neither clears the list nor raises the event.
        if (id == _currentCategory)
            return;

        if (_categories.TryGetValue(_currentCategory, out var before))
            before.Tone = Tone.Quiet;
        if (_categories.TryGetValue(id, out var chosen))
            chosen.Tone = Tone.Normal;
        // Set before the event, because handlers that call AddAnimation or ShowNothing depend on
        // it.
        _currentCategory = id;
        _animationsContent.Object.DestroyChildren();
        CategoryButtonClicked?.Invoke(id);
    }

    /// <summary>Each visit begins with the favourites.</summary>
    public override void Deactivate()
    {
        // With no category left chosen, the next SelectCategory always gets past its early return
        // and has the list filled anew.
        SelectCategory("");
        _searchInputField.Text = "";
        base.Deactivate();
    }

    private void Search(string text)
    {
        SelectCategory(""); // so that any of them can be chosen again
        // Needed although SelectCategory clears too: during a second search the category is
        // already empty, so that call returns early and the earlier results would remain.
        _animationsContent.Object.DestroyChildren();
        SearchStarted?.Invoke(text);
    }

    private void ToggleFavorite(AnimationButton button)
    {
        (button.IsFavorite ? FavoriteRemoved : FavoriteAdded)?.Invoke(button.Id);
        // Turned only after the event, which is picked by the old state: a favourite raises
        // FavoriteRemoved.
        button.IsFavorite = !button.IsFavorite;
        if (!button.IsFavorite && _currentCategory == FavoritesCategoryId)
        {
            // Only the favourites list loses the button; elsewhere the animation stays and can be
            // marked again. Destroyed children are left out of the count, as the button may still
            // be among them.
            button.Object.Destroy();
            if (_animationsContent.Object.Children.Count(static child => !child.IsDestroyed) == 0)
                ShowNothing();
        }
    }

    private static void Move(AnimationButton button, int by, Action<string>? moved)
    {
        // The first button stays first: 0 - 1 gives -1, which is raised to 0. The event is raised
        // even then.
        button.Object.SiblingIndex = Math.Max(button.Object.SiblingIndex + by, 0);
        moved?.Invoke(button.Id);
    }
}
