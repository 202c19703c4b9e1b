namespace Zelmar;
