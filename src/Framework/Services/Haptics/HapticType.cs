/*
 * Names the vibration kinds, which HapticConfig folds into three lengths and strengths.
 */
namespace Tarn;

public enum HapticType { Selection, Light, Medium, Heavy, Success, Warning, Failure }
