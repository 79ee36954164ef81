using Marrowick.Content;
using Marrowick.Engine;

// Writes all that ships with the game into the folder that is named. The build takes logged errors for its own.
var hasFailed = false;
Log.Book.Written += SessionLog.WriteToConsole;
Log.Book.Written += (level, _) => hasFailed |= level == LogLevel.Error;
try
{
    var content = new ContentWriter();
    Fonts.AddTo(content.BuiltIn);
    new HarbourScene(content.BuiltIn).Add();
    content.Save(args[0]);
}
catch (Exception fault)
{
    Log.Error("The content cannot be made", fault);
}
return hasFailed ? 1 : 0;
