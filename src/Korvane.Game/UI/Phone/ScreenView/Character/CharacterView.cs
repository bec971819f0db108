/*
 * Holds the character's pages and shows one of them at a time. Initialize gives the pages their
 * CharacterInfo and Mediator, subscribes to ShowView and opens the first page; pages then ask for
 * one another by publishing that message. Dispose ends the subscription and hides the open page,
 * so it must follow each Initialize. CharacterSubView supplies the title, the return button and
 * the shared data.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Buttons;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Character;

/// <summary>
/// Starts at 1, so a default ShowView with the value 0 matches no page and changes nothing.
/// </summary>
public enum ECharacterSubView
{
    MainView = 1,
    Achievements = 2,
    Property = 3,
    Gifts = 4,
}

public readonly record struct ShowView(ECharacterSubView ViewType);

/// <summary>A first page about the character, and one each for what there is more of.</summary>
public sealed class CharacterView : BaseScreenView
{
    private readonly CharacterSubView[] _views;
    private Mediator? _mediator; // null until it is entered
    private CharacterSubView? _currentSubView;

    public CharacterView() : base("", "1A4A46")
    {
        // Main has to stay first, as Initialize opens the page at index 0. Its initializer has run
        // before this body does.
        _views = [Main, new AchievementsView(), new PropertyView(), new GiftsView()];
        foreach (var view in _views)
            Add(view);
    }

    public CharacterMainView Main { get; } = new();

    public void Initialize(Mediator mediator, CharacterInfo info)
    {
        _mediator = mediator;
        mediator.Subscribe<ShowView>(OnShowViewMessage);
        // Comes before the first SwitchView, because the pages' Show methods read Info.
        foreach (var view in _views)
            view.Initialize(info, mediator);
        SwitchView(_views[0].Type);
    }

    public override void Dispose()
    {
        _mediator?.Unsubscribe<ShowView>(OnShowViewMessage);
        _currentSubView?.Hide();
        _currentSubView = null;
    }

    private void OnShowViewMessage(ShowView message) => SwitchView(message.ViewType);

    private void SwitchView(ECharacterSubView type)
    {
        // An unknown type is dropped before the open page is hidden, so the screen is not left
        // empty.
        if (Array.Find(_views, view => view.Type == type) is not { } found)
            return;

        // Also runs when the same page is asked for again, which hides it and loads it afresh.
        _currentSubView?.Hide();
        _currentSubView = found;
        found.Show();
    }
}

/// <summary>A page about the character, with a way back.</summary>
public abstract class CharacterSubView : BaseSubView
{
    protected CharacterSubView(ECharacterSubView type, string titleKey)
    {
        Type = type;
        var returnButton = new ReturnBackButton();
        // A click runs the override where there is one, as on the main page.
        returnButton.Clicked += OnReturnClicked;
        Add(new Label(titleKey, TextRole.Title) { Size = 17, Place = Place.Top(55) });
        returnButton.Icon!.Sized(22, 22);
        Add(returnButton.Sized(36, 36).At(Place.TopLeft(14, 48)));
    }

    public ECharacterSubView Type { get; }

    protected CharacterInfo Info { get; private set; } = null!; // given before it is shown
    protected Mediator Mediator { get; private set; } = null!;

    protected static Place Page => Place.Fill(new Edges(14, 96, 8, 16));

    public void Initialize(CharacterInfo info, Mediator mediator) => (Info, Mediator) = (info, mediator);

    protected virtual void OnReturnClicked() => Mediator.Publish(new ShowView(ECharacterSubView.MainView));
}
