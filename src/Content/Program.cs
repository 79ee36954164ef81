using Marrowick.Content;
using Marrowick.Engine;

// Writes all that ships with the game into the folder that is named.
var content = new ContentWriter();
new HarbourScene(content.BuiltIn).Add();
content.Save(args[0]);
