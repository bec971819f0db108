using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class SharedInputViewProvider : InputViewProvider<SharedInputView, ISharedInputMap>;
