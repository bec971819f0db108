namespace Korvane.Game.Infrastructure.LoaderView;

/// <summary>The small sign that an answer is awaited. The player can't act meanwhile; it gives up by itself.</summary>
public interface ILoaderViewService
{
    void Show();
    void Show(float autoDisableTime);
    void Hide();
}
