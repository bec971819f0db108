using Korvane.Game.UI.Quests;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class QuestViewProvider : BaseViewProvider<QuestView>;
