namespace Korvane.Game.Meta.Fraction.Media;

public interface IMediaFractionService
{
    void OpenModerationView();
}
