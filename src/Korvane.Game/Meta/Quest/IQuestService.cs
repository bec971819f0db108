/*
 * Lets callers open quest screens without knowing the class behind them.
 */
namespace Korvane.Game.Meta.Quest;

public interface IQuestService
{
    void ShowQuestsView();
    void OpenStartQuestCarInventory();
}
