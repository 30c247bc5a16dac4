/*
 * Names the flow's states; GameFlowPresenter treats None as nothing shown yet.
 */
namespace Tarn;

public enum GameState { None, Menu, Playing, Won, Lost }
