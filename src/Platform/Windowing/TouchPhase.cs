/*
 * Gives a touch's stage; Ended and Cancelled make Touch.IsOver true.
 */
namespace Rokkaku.Platform.Windowing;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }
