using Korvane.Game.UI.QuestSelectClothes;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class QuestSelectClothesViewProvider : BaseViewProvider<QuestSelectClothesView>;
