using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>The screen of one app.</summary>
public abstract class BaseScreenView : Panel
{
    /// <summary>Below the status bar, and below the line with the app's name.</summary>
    protected const float Top = 48, BelowTitle = Top + 44;

    /// <param name="titleKey">Empty without a name.</param>
    protected BaseScreenView(string titleKey, string top, string bottom = "0E151C")
    {
        Place = Place.Fill();
        BackgroundSprite = Fill.Vertical(Color.FromHex(top), Color.FromHex(bottom));
        if (titleKey.Length > 0)
            Add(new Label(titleKey, TextRole.Title) { Size = 17, Place = Place.Top(Top + 7) });
    }

    /// <summary>The phone's wallpaper behind it.</summary>
    public Fill BackgroundSprite { get; }

    protected BackgroundService BackgroundService { get; private set; } = null!; // given when the phone is made

    public void Initialize(BackgroundService backgroundService) => BackgroundService = backgroundService;

    public void ApplyBackground() => BackgroundService.SetSprite(BackgroundSprite);

    /// <summary>Nobody looks any more: what was open in the app closes.</summary>
    public virtual void Dispose()
    {
    }

    /// <summary>Where the content of an app with a name stands.</summary>
    protected static Place Page(float bottom = 16) => Place.Fill(new Edges(14, BelowTitle, 14, bottom));
}
